import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Coupon } from './coupons'
import type { OrderLine } from './orders.types'
import type { Money } from './types'

export type PreOrderType = 'buyNow' | 'video' | 'seckill' | 'group' | 'shoppingCart'

export type PreOrderLine =
  | { shoppingCartId: number }
  | {
      /** The SKU's id. */
      attrValueId: number
      productId: number
      productNum: number
      groupBuyActivityId: number | null
      /** The group to join; 0 for none. */
      groupBuyRecordId: Id
    }

export interface PreOrderRequest {
  preOrderType: PreOrderType
  orderDetails: PreOrderLine[]
}

export interface ShopChoice {
  merId: Id
  /** A `ShippingType`. */
  shippingType: number
  remark: string
  /** 0 for none, like the other ids of `OrderChoices`. */
  userCouponId: Id
}

/** What the customer decides while confirming an order. */
export interface OrderChoices {
  addressId: Id
  isUseIntegral: boolean
  platUserCouponId: Id
  orderMerchantRequestList: ShopChoice[]
}

export interface OrderCoupon extends Coupon {
  /** It can be used for this order. */
  isChoose?: boolean
  /** It is the one in use. */
  isChecked?: boolean
}

export interface ShopPrices {
  freightFee?: Money
  couponFee?: Money
  merCouponUserList?: OrderCoupon[] | null
}

export interface OrderPrices {
  proTotalFee?: Money
  freightFee?: Money
  merCouponFee?: Money
  platCouponFee?: Money
  platCouponUserList?: OrderCoupon[] | null
  /** Points may pay for part of the order. */
  integralDeductionSwitch?: boolean
  usedIntegral?: number
  surplusIntegral?: number
  deductionPrice?: Money
  payFee?: Money
  /** False when the address cannot be served. */
  delivery?: boolean
}

export interface PriceAnswer extends OrderPrices {
  /** In the order of the request's shops. */
  merOrderResponseList?: ShopPrices[] | null
}

export interface PreOrderShop extends ShopPrices {
  merId: Id
  merName: string
  /** The `ShippingType`s on offer: "1", "2" or "1,2". */
  deliveryMethodMer?: string
  takeTheirSwitch?: boolean
  shippingType: number
  userCouponId?: Id | null
  svipDiscountPrice?: Money
  orderInfoList: OrderLine[]
}

export interface PreOrder extends OrderPrices {
  /** A `ProductMarketingTypeEnum`. */
  type: number
  /** A `ProductTypeEnum`. */
  secondType: number
  orderProNum?: number
  addressId?: Id | null
  platUserCouponId?: Id | null
  svipDiscountPrice?: Money
  redeemIntegral?: Money
  systemFormId?: Id
  /** The custom form: a JSON record of its fields. */
  systemFormValue?: string | null
  merchantInfoList: PreOrderShop[]
}

export interface PickUpPoint {
  addressDetail?: string
  phone?: string
  latitude?: number | string | null
  longitude?: number | string | null
}

export interface PriceRequest extends OrderChoices {
  preOrderNo: string
}

export interface OrderRequest extends PriceRequest {
  systemFormId?: Id
  /** The custom form's `FormAnswer`s, as JSON. */
  orderExtend: string
}

export interface CreatedOrder {
  orderNo: string
  payPrice: Money
  /** 1 when the group to join filled up meanwhile; there is no order then. */
  groupBuyIsFull?: number
}

export interface WeChatPayConfig {
  appId: string
  nonceStr: string
  partnerid: string
  /** The prepay id. */
  packages: string
  timeStamp: string | number
  paySign: string
  mwebUrl?: string
}

export interface PaymentAnswer {
  orderNo?: string
  /** What is to happen next: "weixin", "alipay", "h5", or nothing more after "yue". */
  payType?: string
  jsConfig?: WeChatPayConfig | null
  alipayRequest?: string | null
}

export interface PaymentRequest {
  orderNo: string
  payChannel: string
  payType: string
  scene?: number
  transferAccountPictureList?: string[]
}

export interface MembershipRequest {
  cardId: Id
  payChannel: string
  payType: string
}

export const createPreOrder = (body: PreOrderRequest) =>
  mallRequest.readingPost<{ orderNo: string }>('order/pre/order', body)
export const loadPreOrder = (preOrderNo: string) =>
  mallRequest.get<PreOrder>(apiPath`order/load/pre/${preOrderNo}`)
export const computeOrderPrice = (body: PriceRequest) =>
  mallRequest.readingPost<PriceAnswer>('order/computed/price', body)
export const getTakeTheir = (merId: Id) =>
  mallRequest.get<PickUpPoint>(apiPath`merchant/get/take/their/${merId}`)
export const createOrder = (body: OrderRequest) => mallRequest.post<CreatedOrder>('order/create', body)

/** Only the balance pays at once. Any other method moves no money until its sheet has opened. */
const paymentOptions = ({ payType }: { payType: string }) => ({ repeatable: payType !== 'yue' })

export const payOrder = (body: PaymentRequest) =>
  mallRequest.post<PaymentAnswer>('pay/payment', body, paymentOptions(body))
export const createSvipOrder = (body: MembershipRequest) =>
  mallRequest.post<PaymentAnswer>('member/svip/order/create', body, paymentOptions(body))
export const getWeChatPayResult = (query: { orderType: 'order' | 'svip'; orderNo: string }) =>
  mallRequest.get<boolean>('pay/query/wechat/payment/result', query)
export const getAliPayResult = (orderNo: string) =>
  mallRequest.get<boolean>(apiPath`pay/query/ali/pay/result/${orderNo}`)
