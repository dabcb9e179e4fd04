/*
 * Answers the mall's payment requests: which ways to pay are open, the payment of one order, and
 * whether WeChat or Alipay reports the money. Paying through a provider only registers a settle
 * callback under a ticket; the order is paid when the callback route receives that ticket. Balance
 * pays at once, while a bank transfer leaves the order unpaid until a timer books it. The paths
 * that do pay meet in payAndAwaitShop, which can also start the shop's simulated shipping.
 */
import { OrderStatus } from '@/common/mall-codes'
import type { PaymentAnswer, PaymentRequest } from '@/network/http/mall-api/checkout'
import type { PayConfig } from '@/network/http/mall-api/session'
import { defineHandlers, refuse } from '../../core/handlers'
import type { World } from '../../core/world'
import { isStaffed } from '../merchant/staff'
import { customerOf } from '../shop/customers'
import { markTransfer, unsentLines, type ShopOrder } from './order-record'
import { findOrder, payOrder, requireUnpaid, shipOrder } from './orders'
import { beginProviderPayment, providerHasPaid, settleProviderPayment } from './payments'

const TRANSFER_ARRIVES_MS = 15_000
const SHOP_SHIPS_MS = 30_000
const GROUP_IS_OPEN = 0
const REFUND_ASKED = 1
const ALL_REFUNDED = 3

/** For a person trying the app the shop ships by itself, unless they have entered its workbench to do so. */
function payAndAwaitShop(world: World, order: ShopOrder, payType: string) {
  payOrder(world, order, payType)
  // Outside a lively world no timer starts, so the order stays paid and unsent until something
  // else ships it.
  if (!world.lively) return
  // The check repeats, because an open group or a refund request may only postpone shipping.
  const stop = world.every(SHOP_SHIPS_MS, () => {
    const { status } = order
    const isPaid = status === OrderStatus.Unshipped || status === OrderStatus.AwaitingPickUp
    // Any other status, or no line left to send, ends the timer; without this it would go on
    // checking a finished order.
    if (!isPaid || !unsentLines(order).length) return stop()
    // The group comparison is strict, so an order without a group record is not held by it.
    const isHeld =
      [REFUND_ASKED, ALL_REFUNDED].includes(order.refundStatus) ||
      order.groupBuyRecordStatus === GROUP_IS_OPEN
    // One staffed merchant is enough to leave the whole order to people. This is asked anew at
    // each tick, so entering a workbench later still counts.
    if (!isHeld && !order.merchantOrderList.some(({ merId }) => isStaffed(world, merId))) shipOrder(order)
  })
}

/** For a person trying the app the mall's bookkeeper soon confirms a transfer that has a receipt. */
function awaitTransfer(world: World, order: ShopOrder, receipts?: string[]) {
  markTransfer(order, receipts)
  if (!world.lively || !receipts?.length) return
  world.after(TRANSFER_ARRIVES_MS, () => {
    // The status is read again because the order may have been paid another way or closed during
    // the 15 seconds.
    if (order.status === OrderStatus.Unpaid) payAndAwaitShop(world, order, 'transferAccount')
  })
}

export default defineHandlers(({ mall }) => {
  mall.get('pay/get/config', ({ world, account }): PayConfig => ({
    ...{ payWechatOpen: true, yuePayStatus: true, aliPayStatus: true, transferAccountPayOpen: true },
    userBalance: customerOf(world, account).balance,
    transferAccountName: '河南青禾农资有限公司',
    transferAccountBank: '中国农业银行南阳卧龙支行',
    transferAccount: '1670 0000 0400 12345',
    transferAccountRemark: '转账时请备注订单编号。财务在收到回执后的1个工作日内确认到账，确认后安排发货。',
  }))

  mall.post<PaymentRequest>('pay/payment', ({ world, account, body }): PaymentAnswer => {
    const { orderNo, payType } = body
    const order = findOrder(world, account, orderNo)
    requireUnpaid(order)
    if (payType === 'weixin' || payType === 'alipay') {
      order.payType = payType
      return beginProviderPayment(world, {
        orderNo,
        payType,
        // Nothing is paid here. settleProviderPayment runs this for a ticket not yet marked as
        // paid, so a repeated notice does not pay again.
        settle: () => payAndAwaitShop(world, order, payType),
      })
    }
    if (payType === 'yue') payAndAwaitShop(world, order, payType)
    else if (payType === 'transferAccount') awaitTransfer(world, order, body.transferAccountPictureList)
    else refuse('不支持的支付方式')
    // Balance and transfer involve no provider, so this answer has neither jsConfig nor
    // alipayRequest.
    return { orderNo, payType }
  })

  // The providers' own notice to the mall. The simulated phone sends it in their place.
  mall.open.post('pay/callback/:ticket', ({ world, params }) => settleProviderPayment(world, params.ticket))

  mall.get('pay/query/wechat/payment/result', ({ world, query }) =>
    providerHasPaid(world, 'weixin', query.orderNo),
  )
  mall.get('pay/query/ali/pay/result/:orderNo', ({ world, params }) =>
    providerHasPaid(world, 'alipay', params.orderNo),
  )
})
