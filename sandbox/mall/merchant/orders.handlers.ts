/*
 * Lets shop staff search their orders, note remarks, refund goods directly and hand over orders
 * that are picked up. Orders come from `shopOrders` as pairs of the whole order and the shop's own
 * part, and `staffOrder` turns a pair into the answer. Refunds and hand-overs are checked here and
 * then left to the after-sales and order modules, which the customer's side works on too.
 */
import { AfterSalesType, OrderStatus, ReturnGoodsType } from '@/common/mall-codes'
import type { DirectRefund, PickUpOrder, StaffOrderCounts } from '@/network/http/mall-api/staff-orders'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, is } from '../../core/helpers'
import { acceptRefund, refundableNum, requestRefund } from '../after-sales/refunds'
import { handOver } from '../orders/orders'
import { mallPage } from '../shop/answers'
import { findShopOrder, isLately, isUnderStaffTab, remarks, shopOrders, staffOrder } from './shop-orders'

function searchOrders(call: Call, tab: string | undefined) {
  const { orderNo, dateLimit, type } = call.query
  return shopOrders(call)
    .filter(
      ({ order }) =>
        contains(order.orderNo, orderNo) && is(order.type, type) && isLately(order.createTime, dateLimit),
    )
    .filter((own) => isUnderStaffTab(call.world, own, tab))
}

/**
 * Searches only the shop's own parts, so a code of another shop is not found. As the order must
 * still await pick-up, a code stops working once the status has moved on.
 */
const awaitingPickUp = (call: Call<{ verifyCode: string }>) =>
  shopOrders(call).find(
    ({ order, part }) =>
      part.verifyCode === call.body.verifyCode &&
      order.status === OrderStatus.AwaitingPickUp &&
      order.refundStatus !== 3,
  ) ?? refuse('核销码无效或订单已核销')

export default defineHandlers(({ mall }) => {
  mall.get('employee/order/list', (call) => {
    const found = searchOrders(call, call.query.status).map((own) => ({
      ...staffOrder(call.world, own),
      infoResponseList: own.part.orderInfoList,
    }))
    return mallPage(found, call.query)
  })
  mall.get('employee/order/status/num', (call): StaffOrderCounts => {
    // The tab is passed in and the query's `status` ignored, so each count keeps the search
    // filters but not the open tab.
    const count = (tab: string) => searchOrders(call, tab).length
    const tabs = ['all', 'notShipped', 'spike', 'receiving', 'complete', 'refunded', 'deleted']
    return {
      ...Object.fromEntries(tabs.map((tab) => [tab, count(tab)])),
      verification: count('awaitVerification'),
    }
  })
  mall.get('employee/order/info/:orderNo', (call) =>
    staffOrder(call.world, findShopOrder(call, call.params.orderNo)),
  )
  mall.get(
    'employee/order/:orderNo/detail/list',
    (call) => staffOrder(call.world, findShopOrder(call, call.params.orderNo)).orderDetailList,
  )
  // Answers nothing; the lookup only refuses an order that isn't this shop's.
  mall.get('employee/order/printreceipt/:orderNo', (call) => void findShopOrder(call, call.params.orderNo))
  mall.post<{ orderNo: string; remark: string }>('employee/order/mark', (call) => {
    remarks(call.world).set(findShopOrder(call, call.body.orderNo).order.orderNo, call.body.remark)
  })

  mall.post<DirectRefund>('employee/order/direct/refund', (call) => {
    const { world, body } = call
    const { order, part } = findShopOrder(call, body.orderNo)
    // Rows with a number of 0 are goods left unchosen. The rest are matched with lines of the
    // shop's own part, so lines of other shops can't be refunded.
    const asked = body.detailList
      .filter(({ num }) => num > 0)
      .map(({ orderDetailId, num }) => ({
        num,
        line: byId(part.orderInfoList, orderDetailId, '订单商品不存在'),
      }))
    if (!asked.length) refuse('请选择退款商品')
    // Checked for every row before the first refund is made: with 3 refundable, a row asking for 4
    // stops the whole request.
    if (asked.some(({ line, num }) => num > refundableNum(line))) refuse('退款数量超出可退数量')
    const wish = {
      text: '商家直接退款',
      explain: '',
      reasonImage: '',
      afterSalesType: AfterSalesType.RefundOnly,
      returnGoodsType: ReturnGoodsType.None,
    }
    // Each line gets its own request, opened as a customer's would be, marked as the merchant's
    // and accepted at once. `Object.assign` returns that same request, so the mark is on it before
    // it is accepted.
    for (const { line, num } of asked)
      acceptRefund(
        world,
        Object.assign(requestRefund(world, order, line, { ...wish, num }), { promoterType: 'merchant' }),
      )
  })

  // Only shows what the code stands for. The hand-over is a separate call that looks the code up
  // again, since the order may have changed in between.
  mall.post<{ verifyCode: string }>('employee/order/get/verification', (call): PickUpOrder => {
    const own = awaitingPickUp(call)
    const { orderNo, userRefundSign, totalNum } = staffOrder(call.world, own)
    return { orderNo, userRefundSign, totalNum, infoResponseList: own.part.orderInfoList }
  })
  mall.post<{ verifyCode: string }>('employee/order/verification', (call) => {
    const { order } = awaitingPickUp(call)
    // Blocks only the hand-over; such an order can still be looked up by its code.
    if (order.refundStatus === 1) refuse('请先处理售后')
    handOver(call.world, order)
  })
})
