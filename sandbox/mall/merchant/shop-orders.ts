// The customers' orders as one shop sees them: only its own part of each.
import { OrderStatus, ShippingType } from '@/common/mall-codes'
import { decimal } from '@/common/money'
import { sameId } from '@/common/values'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import type { StaffOrder, StaffOrderLine } from '@/network/http/mall-api/staff-orders'
import { directory } from '../../accounts/directory'
import { refuse } from '../../core/handlers'
import { daysAgo } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import type { ShopOrder } from '../orders/order-record'
import { orders } from '../orders/orders'
import { unshippedNum } from '../orders/parcels'
import { avatarPicture } from '../pictures/addresses'
import { shopOf, type StaffCall } from './staff'

/** What staff have noted, by the number of an order or of an after-sales request. */
export const remarks = defineState(() => new Map<string, string>())

/**
 * Gives one entry per part that belongs to the shop. `order` and `part` are the stored objects,
 * not copies, so handlers that write to them change what the customer sees. Sorting, newest first,
 * works on the new array from `flatMap` and leaves the stored order alone.
 */
export function shopOrders(call: StaffCall) {
  const { id } = shopOf(call)
  return orders(call.world)
    .flatMap((order) =>
      order.merchantOrderList.filter(({ merId }) => sameId(merId, id)).map((part) => ({ order, part })),
    )
    .sort((a, b) => b.order.createTime.localeCompare(a.order.createTime))
}

export type OrderPart = ReturnType<typeof shopOrders>[number]

/**
 * An order without a part for this shop is refused just like a number that doesn't exist.
 */
export const findShopOrder = (call: StaffCall, orderNo: unknown) =>
  shopOrders(call).find(({ order }) => order.orderNo === orderNo) ?? refuse('订单不存在')

/** For a `dateLimit` such as "lately30". */
export const isLately = (time: string, dateLimit?: string) =>
  !dateLimit || time >= daysAgo(Number(dateLimit.replace('lately', '')))

const CHANNELS: Record<string, string> = { weixin: 'wechatAndroid', alipay: 'alipayApp' }
/**
 * Types without an entry pass through unchanged, and a missing one becomes an empty text.
 */
export const payChannelOf = ({ payType = '' }: ShopOrder) => CHANNELS[payType] ?? payType

/**
 * `deliveryNum` is what has been sent: 5 bought, 1 refunded and 2 still to ship make 2.
 */
const staffLine = (order: ShopOrder, line: OrderLine): StaffOrderLine => ({
  ...line,
  id: Number(line.id),
  deliveryNum: line.payNum - (line.refundNum ?? 0) - unshippedNum(order, line),
})

const { Unshipped, PartlyShipped, AwaitingPickUp, Shipped, Received } = OrderStatus

/** Of an order of several shops, each sees how far its own part is. */
export function statusOf({ order, part }: OrderPart): number {
  const { status } = order
  // A part that is picked up has nothing to ship. When the order is in one of the shipping states
  // because of other parts, this one counts as received.
  if (part.shippingType === ShippingType.PickUp)
    return status === Unshipped || status === PartlyShipped || status === Shipped ? Received : status
  // The remaining statuses hold for all parts alike. Only these two can hide parts that are at
  // different points.
  if (status !== AwaitingPickUp && status !== PartlyShipped) return status
  if (part.orderInfoList.every((line) => unshippedNum(order, line) <= 0)) return Shipped
  // While the order awaits pick-up, its status can't show that a part has been sent in pieces, so
  // the part's own flag does.
  return status === PartlyShipped || part.isSplitDelivery ? PartlyShipped : Unshipped
}

/**
 * Merges order and part into one flat record, where later fields win: the part overrides the
 * order, and the fields below override both. That is why `deliveryType` is taken from the order
 * again after the part.
 */
export function staffOrder(world: World, { order, part }: OrderPart): StaffOrder {
  const lines = part.orderInfoList
  const buyer = directory(world).accounts.find(({ id }) => id === order.accountId)
  // Adds up in decimals and converts to a number only at the end, so fractions of prices don't
  // drift.
  const sum = (amountOf: (line: OrderLine) => unknown) =>
    lines.reduce((total, line) => total.plus(decimal(String(amountOf(line)))), decimal(0)).toNumber()
  // With several shops the order's totals cover goods of others, so they are summed again from
  // this part's lines. Two pieces at 59.9 give a `proTotalPrice` of 119.8. An order of one shop
  // keeps its own totals.
  return {
    ...order,
    ...part,
    ...(order.merchantOrderList.length > 1 && {
      payPrice: sum(({ payPrice }) => payPrice),
      proTotalPrice: sum(({ price, payNum }) => decimal(price).times(payNum)),
    }),
    status: statusOf({ order, part }),
    deliveryType: order.deliveryType,
    totalNum: sum(({ payNum }) => payNum),
    orderDetailList: lines.map((line) => staffLine(order, line)),
    userRefundSign: lines.some(({ applyRefundNum }) => applyRefundNum),
    merchantRemark: remarks(world).get(order.orderNo),
    uid: order.accountId,
    nickname: buyer?.nickName ?? part.realName,
    phone: buyer?.phone,
    avatar: avatarPicture(world, order.accountId),
    payChannel: payChannelOf(order),
    totalPostage: order.payPostage,
    useIntegral: order.spentIntegral,
  }
}

/**
 * A name without an entry matches no order here; "all", "deleted" and "refunded" are decided in
 * `isUnderStaffTab`.
 */
const TABS: Record<string, number[] | undefined> = {
  notShipped: [OrderStatus.Unshipped, OrderStatus.PartlyShipped],
  spike: [OrderStatus.Shipped],
  awaitVerification: [OrderStatus.AwaitingPickUp],
  receiving: [OrderStatus.Received],
  complete: [OrderStatus.Finished],
}

/**
 * The order of the tests matters: a deleted order shows up only under "deleted" and "all", even if
 * it was refunded, and a refunded one no longer appears under its shipping status.
 */
export function isUnderStaffTab(world: World, own: OrderPart, tab = 'all') {
  const { status, refundStatus } = staffOrder(world, own)
  if (tab === 'all') return true
  if (own.order.isDeleted) return tab === 'deleted'
  return refundStatus === 3 ? tab === 'refunded' : !!TABS[tab]?.includes(status)
}
