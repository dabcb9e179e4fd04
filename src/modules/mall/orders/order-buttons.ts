// Which buttons an order has on each of its pages, in the order they stand.
import { OrderStatus, ProductMarketingTypeEnum, ProductTypeEnum, ShippingType } from '@/common/mall-codes'
import type { Order, OrderRow } from '@/network/http/mall-api/orders.types'
import { isGroupBuy } from '../purchase/checkout/checkout-rules'
import {
  storedAnswers,
  isByTransfer,
  isGroupForming,
  isRefunded,
  shopsOf,
  type AnyOrder,
} from './order-state'

const { Unpaid, Unshipped, AwaitingPickUp, Shipped, Received, Finished, Cancelled } = OrderStatus

const isAt = ({ status }: AnyOrder, ...statuses: number[]) => statuses.includes(status)

const shown = <Name extends string>(rules: Record<Name, boolean>) =>
  (Object.keys(rules) as Name[]).filter((name) => rules[name])

function payingRules(order: AnyOrder) {
  const awaitsTransfer = isAt(order, Unpaid) && isByTransfer(order)
  return {
    立即付款: isAt(order, Unpaid) && !awaitsTransfer,
    立即上传: awaitsTransfer && !order.transferAccountPicture,
    重新上传: awaitsTransfer && !!order.transferAccountPicture,
  }
}

export function listButtons(order: OrderRow) {
  const isInGroup = isGroupBuy(order) && !isAt(order, Unpaid, Cancelled)
  return shown({
    取消订单: isAt(order, Unpaid),
    ...payingRules(order),
    查看拼团: isInGroup,
    邀请好友: isInGroup && isGroupForming(order),
    查看详情: isGroupBuy(order) ? !isGroupForming(order) : order.paid || isAt(order, Cancelled),
    删除订单: isAt(order, Finished, Cancelled),
  })
}

export function detailsButtons(order: Order) {
  if (isGroupBuy(order) && isRefunded(order) && isAt(order, Unshipped, AwaitingPickUp)) return []
  const isDelivered = shopsOf(order)[0]?.shippingType === ShippingType.Delivery
  const isPlain =
    order.type === ProductMarketingTypeEnum.Normal &&
    order.secondType === ProductTypeEnum.Normal &&
    !storedAnswers(order).length
  return shown({
    取消订单: isAt(order, Unpaid),
    发货记录: isDelivered && !isAt(order, Unpaid, Unshipped, AwaitingPickUp, Cancelled),
    确认收货: isAt(order, Shipped) && !isRefunded(order),
    删除订单: isAt(order, Finished, Cancelled),
    ...payingRules(order),
    查看凭证: isByTransfer(order) && !isAt(order, Unpaid, Cancelled),
    再次购买: isPlain && !isAt(order, Unpaid),
  })
}

export function virtualButtons(order: Order) {
  if (isAt(order, Unshipped, Received)) return []
  return shown({
    取消订单: isAt(order, Unpaid),
    确认收货: isAt(order, Shipped),
    删除订单: isAt(order, Finished, Cancelled),
    立即付款: isAt(order, Unpaid),
    再次购买: !isAt(order, Unpaid),
  })
}

export type ListButton = ReturnType<typeof listButtons>[number]
export type DetailsButton = ReturnType<typeof detailsButtons>[number]
