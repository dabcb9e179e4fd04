// What the order list and an order's details both do.
import { OrderRefundStatus } from '@/common/mall-codes'
import {
  getEmployeeOrderInfo,
  getEmployeeVerificationOrder,
  markEmployeeOrder,
  type StaffOrderSummary,
} from '@/network/http/mall-api/staff-orders'
import { navigateTo, openPopup, readToOpen, showError, showToast } from '@/runtime'
import RemarkSheet from '../parts/RemarkSheet.vue'

export function useOrderActions() {
  /** Resolves whether a remark was saved. */
  async function remark(order: StaffOrderSummary) {
    const { orderNo } = order
    // It goes on from what stands there now, which a colleague may have written.
    const now = await readToOpen(getEmployeeOrderInfo(orderNo)).catch(showError)
    if (!now) return false
    const merchantRemark = now.data?.merchantRemark || order.merchantRemark
    const send = (text: string) => markEmployeeOrder({ orderNo, remark: text })
    const saved = await openPopup(RemarkSheet, { title: '订单备注', about: orderNo, merchantRemark, send })
    if (saved) order.merchantRemark = saved
    return !!saved
  }

  const ship = ({ orderNo, refundStatus }: StaffOrderSummary) =>
    refundStatus === OrderRefundStatus.Applied
      ? showToast('请处理售后，再操作')
      : navigateTo('/mall/pages/admin/order/send', { orderNo })

  async function writeOff(verifyCode = '') {
    const answer = await readToOpen(getEmployeeVerificationOrder({ verifyCode })).catch(showError)
    if (answer) await navigateTo('/mall/pages/admin/cancel/list', { verifyCode })
  }

  return { remark, ship, writeOff }
}
