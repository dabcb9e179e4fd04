import { createPreOrder, type PreOrderLine, type PreOrderType } from '@/network/http/mall-api/checkout'
import { revokeRefundOrder } from '@/network/http/mall-api/orders'
import { isMallVerdict } from '@/network/http/mall-client'
import { navigateTo, readToOpen, showConfirm, showError, showToast } from '@/runtime'
import { MALL_PAGES } from './links'
import { write } from './write'

/**
 * Takes goods to the order confirmation, or toasts why not. Await it in a `useAction`, so a double tap does it once.
 * `onRefused` reads the goods again: they may have been sold, or taken off sale.
 */
export async function preOrder(
  preOrderType: PreOrderType,
  orderDetails: PreOrderLine[],
  onRefused: () => unknown,
) {
  const answer = await readToOpen(createPreOrder({ preOrderType, orderDetails })).catch((error) => {
    if (isMallVerdict(error)) onRefused()
    return showError(error)
  })
  if (!answer) return
  if (answer.data?.orderNo) await navigateTo(MALL_PAGES.orderConfirm, { orderNo: answer.data.orderNo })
  else showToast('系统错误')
}

/** Asks, then withdraws an after-sales request. Resolves whether it is withdrawn. */
export async function revokeRefund(refundOrderNo: string, productName?: string): Promise<boolean> {
  const about = [productName, refundOrderNo]
  if (!(await showConfirm('提示', '确定要撤销本次退款申请吗？', { about }))) return false
  return write(() => revokeRefundOrder(refundOrderNo))
}
