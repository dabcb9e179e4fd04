// Every request for a membership makes an order of its own, so the mall cannot refuse a repeat. The customer's last
// one is kept, whatever becomes of the page, until he has been told that it is paid.
import {
  createSvipOrder,
  getAliPayResult,
  getWeChatPayResult,
  type MembershipRequest,
} from '@/network/http/mall-api/checkout'
import { getSvipOrderRecords } from '@/network/http/mall-api/membership'
import { isMallVerdict } from '@/network/http/mall-client'
import { foundDone, submit } from '@/page-kit'
import { readToOpen, showConfirm, showError, showNotice, storage } from '@/runtime'
import { useMallStore } from '@/store/mall'

interface MembershipOrder {
  payType: string
  /** Unknown until the mall has answered. */
  orderNo?: string
  /** What was paid for before, by which the mall's records tell an order without a number. */
  earlier?: string[]
}

const key = () => `lastMembershipOrder/${useMallStore().uid}`
const lastOrder = () => storage.get<MembershipOrder>(key())
const keep = (order: MembershipOrder) => storage.set(key(), order)

const deed = () => ({ what: '购买会员', to: useMallStore().uid, checkIn: '会员购买记录' })

async function paidOrders(): Promise<string[]> {
  const { data } = await getSvipOrderRecords()
  return (data ?? []).flatMap(({ orderNo, payTime }) => (payTime ? orderNo : []))
}

/** The customer has been told that this order is paid. Members' prices show from here on. */
export function noteMembershipPaid(orderNo?: string) {
  useMallStore().globalData.userIsPaidMember = true
  if (lastOrder()?.orderNo !== orderNo) return
  storage.remove(key())
  foundDone(deed())
}

async function isPaid({ orderNo, payType, earlier = [] }: MembershipOrder): Promise<boolean> {
  if (!orderNo) return (await paidOrders()).some((paid) => !earlier.includes(paid))
  if (payType === 'yue') return true
  const question =
    payType === 'alipay' ? getAliPayResult(orderNo) : getWeChatPayResult({ orderType: 'svip', orderNo })
  return !!(await question).data
}

/** Asks about the last order, and tells the customer what stands in the way of another. */
export async function mayOrderMembership(): Promise<boolean> {
  const order = lastOrder()
  if (!order) return true
  try {
    const paid = await readToOpen(isPaid(order), '支付中')
    if (!paid) return paid === false
  } catch (error) {
    // The mall may refuse for good to speak of an order that never reached the provider.
    if (isMallVerdict(error)) return showConfirm('提示', '无法确认上一笔会员订单是否已支付，仍要再次购买吗？')
    showError(error)
    return false
  }
  await showNotice('提示', '上一笔会员订单已支付成功，请先查看会员状态，以免重复购买')
  noteMembershipPaid(order.orderNo)
  return false
}

/** Resolves with how to pay the new order. */
export async function orderMembership(request: MembershipRequest) {
  const { payType } = request
  async function send() {
    // The balance pays at once, so the order is kept before anybody knows whether an answer will come.
    if (payType === 'yue') keep({ payType, earlier: await paidOrders() })
    return createSvipOrder(request)
  }
  const answer = await submit(send, '支付中', deed())
  const orderNo = answer?.data?.orderNo
  if (orderNo) keep({ payType, orderNo })
  return answer
}
