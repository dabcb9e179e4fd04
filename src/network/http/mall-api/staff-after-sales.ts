// After-sales requests, as a shop's staff handle them.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Refund, RefundDetail } from './after-sales'
import type { GoodsOutline } from './staff-orders'
import type { MallPage, MallPaging, Money } from './types'

export interface StaffRefundSummary extends Pick<
  Refund,
  'refundOrderNo' | 'refundStatus' | 'afterSalesType' | 'returnGoodsType' | 'refundPrice'
> {
  merchantRemark?: string | null
  /** Requests of the kinds 4 and 5 cannot be refused. */
  refund_type?: Id
}

export interface StaffRefundRow extends StaffRefundSummary {
  totalNum: number
  /** The goods, in two forms. */
  refundOrderInfo?: GoodsOutline | null
  infoResponseList?: GoodsOutline[] | null
}

export interface StaffRefund extends StaffRefundSummary, RefundDetail {
  refundFreightFee?: Money
  /** The points that the customer gets back, and those that the order earned and are taken back. */
  refundUseIntegral?: number
  refundGainIntegral?: number
  /** The promoters' commission that is taken back. */
  refundFirstBrokerageFee?: Money
  refundSecondBrokerageFee?: Money
  platformRemark?: string | null
  merRemark?: string | null
  orderInfoVo?: { orderNo: string; createTime?: string; payType?: string } | null
}

export interface RefundFilter {
  dateLimit: Id
  orderNo: string
  refundOrderNo: string
  /** A `RefundStatus`; 9 for all. */
  refundStatus: Id
}

export type RefundCounts = Partial<
  Record<
    'all' | 'await' | 'refunding' | 'awaitReturning' | 'awaitReceiving' | 'revoke' | 'reject' | 'refunded',
    number
  >
>

export interface RefundAudit {
  refundOrderNo: string
  auditType: 'success' | 'refuse'
  reason?: string
  /** Where returned goods are to be sent. */
  merAddressId?: Id
}

export interface ReturnAddress {
  id: Id
  receiverName: string
  receiverPhone: string
  detail: string
  isDefault?: boolean
}

export const getEmployeeRefundOrderList = (query: MallPaging & RefundFilter) =>
  mallRequest.get<MallPage<StaffRefundRow>>('employee/refund/order/list', query)
export const getEmployeeRefundStatusNum = (query: MallPaging & RefundFilter) =>
  mallRequest.get<RefundCounts>('employee/refund/order/status/num', query)
export const getEmployeeRefundDetail = (refundOrderNo: string) =>
  mallRequest.get<StaffRefund>(apiPath`employee/refund/order/detail/${refundOrderNo}`)
export const getReturnAddresses = () => mallRequest.get<ReturnAddress[]>('employee/address/list')
export const markEmployeeRefundOrder = (body: { refundOrderNo: string; remark: string }) =>
  mallRequest.repeatablePost('employee/refund/order/mark', body)
export const auditEmployeeRefundOrder = (body: RefundAudit) =>
  mallRequest.post('employee/refund/order/audit', body)
export const receiveEmployeeRefundGoods = (refundOrderNo: string) =>
  mallRequest.post(apiPath`employee/refund/order/receiving/${refundOrderNo}`)
export const rejectEmployeeRefundGoods = (body: { refundOrderNo: string; reason: string }) =>
  mallRequest.post('employee/refund/order/receiving/reject', body)
