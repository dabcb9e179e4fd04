// What shop staff do. The client sends the staff token with all but the first two.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { MallPaging } from './types'

export interface StaffPost {
  merId: Id
  role?: string
  currentMerchant?: { name: string; avatar?: string } | null
}

interface RefundFilter {
  dateLimit?: string
  orderNo?: string
  refundOrderNo?: string
  refundStatus?: Id
}

interface RefundAudit {
  refundOrderNo: string
  auditType: 'success' | 'refuse'
  reason?: string
  /** Where returned goods are to be sent. */
  merAddressId?: Id
}

export const getStaffPosts = () => mallRequest.get<StaffPost[]>('employee/merchant/belong/List')
/** Answers the staff token for that shop. */
export const activateEmployeeMerchant = (merId: Id) =>
  mallRequest.get<string>(apiPath`employee/merchant/active/${merId}`)

export const getEmployeeOrderInfo = (orderNo: string) =>
  mallRequest.get(apiPath`employee/order/info/${orderNo}`)
export const markEmployeeOrder = (body: { orderNo: string; remark: string }) =>
  mallRequest.post('employee/order/mark', body)
export const getEmployeeVerificationOrder = (body: { verifyCode: string }) =>
  mallRequest.post('employee/order/get/verification', body)

export const deleteEmployeeProduct = (body: { id: Id; type: 'recycle' | 'delete' }) =>
  mallRequest.post('employee/product/delete', body)
export const getEmployeeProductTabHeaders = (query?: {
  keywords?: string
  type?: Id
  cateId?: Id
  categoryId?: Id
  productType?: Id
}) => mallRequest.get('employee/product/tabs/headers', query)

export const getEmployeeRefundOrderList = (query: MallPaging & RefundFilter) =>
  mallRequest.get('employee/refund/order/list', query)
export const getEmployeeRefundStatusNum = (query: RefundFilter) =>
  mallRequest.get('employee/refund/order/status/num', query)
export const markEmployeeRefundOrder = (body: { refundOrderNo: string; remark: string }) =>
  mallRequest.post('employee/refund/order/mark', body)
export const auditEmployeeRefundOrder = (body: RefundAudit) =>
  mallRequest.post('employee/refund/order/audit', body)
export const receiveEmployeeRefundGoods = (refundOrderNo: string) =>
  mallRequest.post(apiPath`employee/refund/order/receiving/${refundOrderNo}`)
export const rejectEmployeeRefundGoods = (body: { refundOrderNo: string; reason: string }) =>
  mallRequest.post('employee/refund/order/receiving/reject', body)
