// A shop's orders, as its staff handle them.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { MerchantOrder, Order, OrderLine } from './orders.types'
import type { MallPage, MallPaging, Money } from './types'

export type GoodsOutline = Pick<OrderLine, 'image' | 'productName' | 'sku'>

export interface StaffOrderLine extends OrderLine {
  id: Id
  /** How many have gone out. */
  deliveryNum?: number
}

export interface StaffOrderSummary extends Pick<
  Order,
  'orderNo' | 'type' | 'status' | 'refundStatus' | 'groupBuyRecordStatus' | 'payPrice' | 'totalNum'
> {
  merchantRemark?: string | null
}

export interface StaffOrderRow extends StaffOrderSummary {
  infoResponseList?: GoodsOutline[] | null
}

export interface StaffOrder
  extends
    StaffOrderSummary,
    Pick<
      Order,
      | 'secondType'
      | 'deliveryType'
      | 'payType'
      | 'payTime'
      | 'createTime'
      | 'orderExtend'
      | 'proTotalPrice'
      | 'svipDiscountPrice'
      | 'merCouponPrice'
      | 'platCouponPrice'
      | 'integralPrice'
    >,
    Pick<
      MerchantOrder,
      'shippingType' | 'verifyCode' | 'userRemark' | 'realName' | 'userPhone' | 'userAddress'
    > {
  /** The buyer has an after-sales request in progress. */
  userRefundSign?: boolean
  /** The buyer. */
  uid: Id
  nickname?: string
  avatar?: string
  phone?: string
  orderDetailList?: StaffOrderLine[] | null
  payChannel?: string
  totalPostage?: Money
  useIntegral?: number
}

/** The order that a pick-up code belongs to. */
export interface PickUpOrder extends Pick<StaffOrder, 'orderNo' | 'userRefundSign' | 'totalNum'> {
  infoResponseList?: (GoodsOutline & Pick<OrderLine, 'payNum' | 'applyRefundNum' | 'refundNum'>)[] | null
}

export interface StaffOrderFilter {
  /** "lately30", "lately90", "lately180" or empty. */
  dateLimit: Id
  merId: ''
  orderNo: string
  /** The key of a tab, such as "notShipped". */
  status: Id
  /** A `ProductMarketingTypeEnum`, or empty. */
  type: Id
}

export type StaffOrderCounts = Partial<
  Record<
    'all' | 'notShipped' | 'spike' | 'verification' | 'receiving' | 'complete' | 'refunded' | 'deleted',
    number
  >
>

export interface LineQuantity {
  orderDetailId: Id
  num: number
}

export interface DirectRefund {
  orderNo: string
  /** 1 the whole order, 2 a part of it. */
  returnType: 1 | 2
  detailList: LineQuantity[]
}

export interface Delivery {
  orderNo: string
  /** The parcel's, when one is changed. */
  id: Id
  /** A `DeliveryType`. */
  deliveryType: string
  isSplit: boolean | ''
  /** A split shipment names its lines by their own ids, a whole one by their SKUs'. */
  detailList: LineQuantity[]
  /** An `ExpressRecordType`. */
  expressRecordType: number
  expressCode: string
  expressNumber: string
  expressTempId?: string
  /** The sender on an electronic waybill. */
  toName: string
  toTel: string
  toAddr: string
  deliveryMark: string
  deliveryCarrier: string
  carrierPhone: string
}

export interface DeliveryPerson {
  personnelName: string
  personnelPhone: string
}

export interface WaybillSender {
  senderUsername?: string
  senderPhone?: string
  senderAddr?: string
}

export interface WaybillTemplate {
  title: string
  temp_id: string
  pic: string
}

export const getEmployeeOrderList = (query: MallPaging & StaffOrderFilter) =>
  mallRequest.get<MallPage<StaffOrderRow>>('employee/order/list', query)
export const getEmployeeOrderCounts = (query: MallPaging & StaffOrderFilter) =>
  mallRequest.get<StaffOrderCounts>('employee/order/status/num', query)
export const getEmployeeOrderInfo = (orderNo: string) =>
  mallRequest.get<StaffOrder>(apiPath`employee/order/info/${orderNo}`)
export const getEmployeeOrderLines = (orderNo: string) =>
  mallRequest.get<StaffOrderLine[]>(apiPath`employee/order/${orderNo}/detail/list`)
export const getEmployeeInvoiceList = (orderNo: string) =>
  mallRequest.get(apiPath`employee/order/${orderNo}/invoice/list`)
export const markEmployeeOrder = (body: { orderNo: string; remark: string }) =>
  mallRequest.repeatablePost('employee/order/mark', body)
/** A GET, although it makes the shop's printer print. */
export const printReceipt = (orderNo: string) =>
  mallRequest.actingGet(apiPath`employee/order/printreceipt/${orderNo}`)
export const refundDirectly = (body: DirectRefund) => mallRequest.post('employee/order/direct/refund', body)

export const getEmployeeVerificationOrder = (body: { verifyCode: string }) =>
  mallRequest.readingPost<PickUpOrder>('employee/order/get/verification', body)
export const writeOffOrder = (body: { verifyCode: string }) =>
  mallRequest.post('employee/order/verification', body)

export const getExpressCompanies = () =>
  mallRequest.get<MallPage<{ name: string; code: string }>>('employee/express/search/page', {
    openStatus: true,
  })
export const getDeliveryPersonnel = () =>
  mallRequest.get<MallPage<DeliveryPerson>>('employee/merchant/delivery/personnel/page', {
    limit: 99999,
    page: 1,
  })
export const getWaybillSender = () => mallRequest.get<WaybillSender>('employee/merchant/elect/info')
/** The mall hands on the waybill service's answer, envelopes and all. */
export const getTemplate = (com: string) =>
  mallRequest.get<{ data?: { data?: WaybillTemplate[] | null } | null }>('employee/express/template', { com })
export const sendOrder = (body: Delivery) => mallRequest.post('employee/order/send', body)
export const updateInvoice = (body: Delivery) =>
  mallRequest.repeatablePost('employee/order/invoice/update', body)
