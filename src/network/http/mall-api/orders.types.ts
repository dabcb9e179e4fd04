import type { Id } from '@/common/values'
import type { Money } from './types'

/** Goods in an order, or in one that is being confirmed. */
export interface OrderLine {
  /** Only once the order exists. */
  id?: Id
  productId: Id
  /** The SKU's id. */
  attrValueId: Id
  productName: string
  image?: string
  sku?: string
  /** Of one. Some answers give it as `productPrice`. */
  price?: Money
  productPrice?: Money
  redeemIntegral?: Money
  payNum: number
  /** What was paid for the whole line. */
  payPrice?: Money
  /** A `ProductTypeEnum`. */
  productType?: Id
  /** A `ProductMarketingTypeEnum`. Some answers give it as `type`. */
  productMarketingType?: number
  type?: number
  /** 1 delivery only, 2 pick-up only, anything else both. */
  deliveryMethod?: Id
  groupBuyActivityId?: Id | null
  /** How many are in open after-sales requests, and how many are refunded. */
  applyRefundNum?: number
  refundNum?: number
  /** Virtual goods that may be refunded. */
  proRefundSwitch?: boolean
  /** What paid cloud-drive goods deliver. */
  expand?: string | null
  cardSecretList?: { id: Id; cardNumber: string; secretNum: string }[] | null
}

/** One shop's part of an order. */
export interface MerchantOrder {
  merId: Id
  merName: string
  merPhone?: string
  merAddressDetail?: string
  merLatitude?: number | string | null
  merLongitude?: number | string | null
  /** A `ShippingType`. */
  shippingType: number
  /** Shown at the counter when the goods are picked up. */
  verifyCode?: string
  /** The counter's hours: "08:30,17:30". */
  systemStore?: { dayTime: string } | null
  userRemark?: string
  isSplitDelivery?: boolean
  /** "express", "merchant" or "noNeed". */
  deliveryType?: string
  realName?: string
  userPhone?: string
  userAddress?: string
  orderInfoList: OrderLine[]
}

export interface OrderGroup {
  /** Empty once the activity is over. */
  activePrice?: Money | null
  productId: Id
  groupActivityId: Id
  groupRecordId: Id
}

interface OrderSummary {
  id: Id
  orderNo: string
  /** A `ProductMarketingTypeEnum`. */
  type: number
  /** A `ProductTypeEnum`. */
  secondType: number
  /** An `OrderStatus`. */
  status: number
  /** An `OrderRefundStatus`. */
  refundStatus: number
  paid: boolean
  /** "weixin", "yue", "alipay", "transferAccount" or "offline"; empty until one was tried. */
  payType?: string
  payPrice: Money
  totalNum: number
  /** When an unpaid order lapses, in milliseconds. */
  cancelTime: number
  /** The bank's receipts, joined by ",". */
  transferAccountPicture?: string | null
  /** A `GroupStatus`; any other code also means that the group failed. */
  groupBuyRecordStatus: number
  groupBuyActivityRecord?: OrderGroup | null
  groupBuyActivityId?: Id | null
}

/** An order as the list gives it. */
export interface OrderRow extends OrderSummary {
  merId?: Id
  merName?: string
  orderInfoList: OrderLine[]
}

export interface Order extends OrderSummary {
  createTime: string
  payTime?: string | null
  invoiceTime?: string | null
  receivingTime?: string | null
  refundReasonTime?: string | null
  proTotalPrice: Money
  /** The points that points goods cost. */
  redeemIntegral?: Money
  payPostage?: Money
  svipDiscountPrice?: Money
  merCouponPrice?: Money
  platCouponPrice?: Money
  integralPrice?: Money
  /** "express", "send" or "fictitious". */
  deliveryType?: string | null
  /** The express firm and tracking number, or the courier and their phone. */
  deliveryName?: string | null
  deliveryId?: string | null
  /** The custom form's `FormAnswer`s, as JSON. */
  orderExtend?: string | null
  merchantOrderList: MerchantOrder[]
}

export interface FormAnswer {
  title: string
  /** A list for a date range and for pictures. */
  value: string | number | string[]
}

export interface ParcelGoods {
  id: Id
  image?: string
  productName: string
  sku?: string
  num: number
}

export interface Parcel {
  id: Id
  /** A `DeliveryType`, which says which of the following it has. */
  deliveryType: string
  expressName?: string
  trackingNumber?: string
  deliveryCarrier?: string
  carrierPhone?: string
  deliveryMark?: string
  totalNum: number
  detailList?: ParcelGoods[] | null
}

export interface OrderParcels {
  /** How many parcels were sent. */
  deliveryNum: number
  invoiceList?: Parcel[] | null
}

export interface TraceEntry {
  status: string
  time: string
}

export interface Tracking {
  expName?: string
  number?: string
  /** The newest first. */
  list?: TraceEntry[] | null
}
