import type { Id } from '@/common/values'
import type { Refund } from '@/network/http/mall-api/after-sales'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import { defineEvent, navigateTo, storage } from '@/runtime'

export const AFTER_SALES_LIST = '/mall/pages/goods/user_return_list/index'
export const NO_ORDER = '缺少订单id,无法退款'

/** A request was withdrawn on its own page. */
export const refundRevoked = defineEvent('refundRevoked')

/** What the pages of a request are handed of the order's line. */
export function refundable(orderNo: string | undefined, line: OrderLine, groupBuyActivityId?: Id | null) {
  const { image, productName, sku, id, price, payNum, payPrice, applyRefundNum, refundNum } = line
  const summary = { image, productName, sku, id, price, payNum, payPrice, applyRefundNum, refundNum }
  return { orderNo, orderId: id, info: { ...summary, groupBuyActivityId: groupBuyActivityId ?? undefined } }
}

export const askRefund = (...line: Parameters<typeof refundable>) =>
  navigateTo('/mall/pages/goods/after_sales_type/index', refundable(...line))

export function openReturnForm(refund: Refund) {
  const { refundOrderNo, returnGoodsType } = refund
  storage.set('productInfo', refund)
  return navigateTo('/mall/pages/goods/returns_and_refunds/index', { refundOrderNo, returnGoodsType })
}

/** The record that the form was opened for. An address may name another than the one that was kept. */
export function keptRefund(refundOrderNo: string) {
  const kept = storage.get<Refund>('productInfo')
  return kept?.refundOrderNo === refundOrderNo ? kept : undefined
}
