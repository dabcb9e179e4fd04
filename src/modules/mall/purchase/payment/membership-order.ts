// Every request for a membership makes an order of its own, so the mall cannot refuse a repeat. The last order is
// kept, across a reload too, until the customer has been told that it is paid.
import { getAliPayResult, getWeChatPayResult } from '@/network/http/mall-api/checkout'
import { isMallRefusal } from '@/network/http/mall-client'
import { showConfirm, showError, showNotice, storage, withWaiting } from '@/runtime'
import { useMallStore } from '@/store/mall'

interface MembershipOrder {
  orderNo: string
  payType: string
}

const KEY = 'lastMembershipOrder'
const lastOrder = () => storage.get<MembershipOrder>(KEY)

export const keepMembershipOrder = (order: MembershipOrder) => storage.set(KEY, order)

/** The customer has been told that this order is paid. Members' prices show from here on. */
export function noteMembershipPaid(orderNo: string) {
  useMallStore().globalData.userIsPaidMember = true
  if (lastOrder()?.orderNo === orderNo) storage.remove(KEY)
}

async function isPaid({ orderNo, payType }: MembershipOrder): Promise<boolean> {
  if (payType === 'yue') return true
  const question =
    payType === 'alipay' ? getAliPayResult(orderNo) : getWeChatPayResult({ orderType: 'svip', orderNo })
  return !!(await withWaiting('支付中', question)).data
}

/** Asks about the last order, and tells the customer what stands in the way of another. */
export async function mayOrderMembership(): Promise<boolean> {
  const order = lastOrder()
  try {
    if (!order || !(await isPaid(order))) return true
  } catch (error) {
    // The mall may refuse for good to speak of an order that never reached the provider.
    if (isMallRefusal(error)) return showConfirm('提示', '无法确认上一笔会员订单是否已支付，仍要再次购买吗？')
    showError(error)
    return false
  }
  await showNotice('提示', '上一笔会员订单已支付成功，请先查看会员状态，以免重复购买')
  noteMembershipPaid(order.orderNo)
  return false
}
