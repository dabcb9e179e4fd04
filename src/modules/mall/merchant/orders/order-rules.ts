// What staff read on an order, and what they may do with it.
import { lookUp } from '@/common/code-tables'
import { OrderStatus, ProductTypeEnum, ShippingType } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import type { StaffOrder, StaffOrderSummary } from '@/network/http/mall-api/staff-orders'
import { isByTransfer, isGroupForming, isGroupSettled, isRefunded, stateText } from '../../orders/order-state'
import type { SplitLine } from '../parts/split-lines'

export type CardButton = '订单备注' | '立即发货' | '立即核销'
export type OrderButton = CardButton | '更多' | '小票打印' | '直接退款' | '发货记录'

const { Unshipped, PartlyShipped, AwaitingPickUp, Shipped, Received, Finished, Cancelled } = OrderStatus

const isIn = ({ status }: StaffOrderSummary, ...statuses: number[]) => statuses.includes(status)
const awaitsShipping = (order: StaffOrderSummary) =>
  isIn(order, Unshipped, PartlyShipped) && !isRefunded(order)
const awaitsPickUp = (order: StaffOrderSummary) => isIn(order, AwaitingPickUp) && !isRefunded(order)

export const isVirtual = ({ secondType }: StaffOrder) => secondType === ProductTypeEnum.Fictitious

export function cardState(order: StaffOrderSummary) {
  if (isRefunded(order) || isGroupSettled(order) || isIn(order, Cancelled)) return stateText(order)
  return isGroupForming(order) ? '拼团中' : '拼团失败'
}

export function cardButtons(order: StaffOrderSummary): CardButton[] {
  if (!isGroupSettled(order)) return []
  if (awaitsShipping(order)) return ['订单备注', '立即发货']
  return awaitsPickUp(order) ? ['订单备注', '立即核销'] : ['订单备注']
}

export function detailButtons(order: StaffOrder): OrderButton[] {
  const refundSum = (order.orderDetailList ?? []).reduce((sum, { refundNum }) => sum + (refundNum ?? 0), 0)
  const isCrowded = isIn(order, PartlyShipped) && !order.userRefundSign
  const buttons: [OrderButton, boolean][] = [
    ['更多', isCrowded],
    ['小票打印', !isCrowded],
    ['订单备注', !isCrowded],
    ['直接退款', !order.userRefundSign && order.totalNum !== refundSum && !isByTransfer(order)],
    ['立即发货', awaitsShipping(order)],
    [
      '发货记录',
      isIn(order, PartlyShipped, Shipped, Received, Finished) && order.shippingType === ShippingType.Delivery,
    ],
    ['立即核销', awaitsPickUp(order)],
  ]
  return buttons.flatMap(([name, isShown]) => (isShown ? name : []))
}

const HINTS = {
  [Unshipped]: '用户已下单，请及时发货哦～',
  [PartlyShipped]: '用户已下单，请及时发货哦～',
  [AwaitingPickUp]: '用户已下单，您可以联系用户到店自提！',
  [Shipped]: '货物正在运输中，等待用户确认收货！',
  [Received]: '用户已经确认收货啦，您可以联系用户索要好评呦！',
  [Finished]: '订单已经完成，您可以申请货款提现啦～',
}

export const stateHint = (order: StaffOrder) =>
  isRefunded(order) ? '此订单退款已原路返回！' : lookUp(HINTS, order.status)

export function deliveryText(order: StaffOrder) {
  if (order.secondType > ProductTypeEnum.Video) return '自动发货'
  const ways = { [ShippingType.Delivery]: '商家配送', [ShippingType.PickUp]: '到店自提' }
  return (!isVirtual(order) && lookUp(ways, order.shippingType)) || '虚拟发货'
}

/** What refunding the chosen pieces should come to. The sum is rounded after each line. */
export const expectedRefund = (lines: Pick<SplitLine, 'payPrice' | 'payNum' | 'surplus_num'>[]) =>
  lines
    .reduce(
      (sum, { payPrice, payNum, surplus_num }) =>
        sum
          .plus(
            decimal(payPrice)
              .times(decimal(surplus_num))
              .div(payNum || 1),
          )
          .round(2),
      decimal(0),
    )
    .toFixed(2)
