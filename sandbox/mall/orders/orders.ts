// The life of an order, with what each step does to stock, balance, points and coupons. Each refuses a step out of turn.
import { OrderStatus } from '@/common/mall-codes'
import type { OrderChoices } from '@/network/http/mall-api/checkout'
import type { Account } from '../../accounts/directory'
import { refuse } from '../../core/handlers'
import { byId, now } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { changeBalance } from '../account/balance'
import { customerOf } from '../shop/customers'
import { products } from '../shop/products'
import { enterGroup } from './group-orders'
import {
  BY_EXPRESS,
  linesOf,
  markPaid,
  markReceived,
  markShipped,
  newOrder,
  unsentLines,
  type ShopOrder,
} from './order-record'
import { sentParts } from './parcels'
import { pastOrders } from './past-orders'
import { quote, type Basket } from './pricing'

/** Everybody's, the newest first. */
export const orders = defineState(pastOrders)

/** What the customer sees. Asking lets the orders lapse that were not paid in time. */
export function ordersOf(world: World, { id }: Pick<Account, 'id'>): ShopOrder[] {
  const own = orders(world).filter(({ accountId, isDeleted }) => accountId === id && !isDeleted)
  for (const order of own)
    if (order.status === OrderStatus.Unpaid && order.cancelTime < Date.now()) cancelOrder(world, order)
  return own
}

export const findOrder = (world: World, account: Pick<Account, 'id'>, orderNo: unknown) =>
  ordersOf(world, account).find((order) => order.orderNo === orderNo) ?? refuse('订单不存在')

/** Takes the order's goods, points and coupons (1), or gives them back (-1). */
function reserve(world: World, order: ShopOrder, sign: 1 | -1) {
  for (const { productId, attrValueId, payNum } of linesOf(order)) {
    const product = byId(products(world), productId)
    const sku = byId(product.skus, attrValueId)
    product.sales += sign * payNum
    sku.stock -= sign * payNum
    if (sku.groupStock !== undefined) sku.groupStock -= sign * payNum
    if (sku.quota !== undefined) sku.quota -= sign * payNum
  }
  const customer = customerOf(world, { id: order.accountId })
  customer.integral -= sign * order.spentIntegral
  for (const coupon of customer.coupons) if (order.userCouponIds.includes(coupon.id)) coupon.used = sign > 0
}

/** The quote, if the goods are to be had. */
export function quoteAvailable(
  world: World,
  account: Account,
  basket: Basket,
  choices: Partial<OrderChoices>,
) {
  const quoted = quote(world, account, basket, choices)
  for (const { product, sku, quantity } of quoted.lines) {
    if (!product.isShow) refuse('商品已下架')
    // An order is delivered as one kind: its feed would otherwise arrive as a download link.
    if (product.type !== quoted.secondType) refuse('不同类型的商品请分开结算')
    if (!Number.isInteger(quantity) || quantity < 1) refuse('购买数量不正确')
    if (quantity > (sku.groupStock ?? sku.stock)) refuse('商品库存不足')
  }
  if (quoted.redeemIntegral > customerOf(world, account).integral) refuse('积分不足')
  return quoted
}

export function createOrder(world: World, account: Account, basket: Basket, choices: Partial<OrderChoices>) {
  const quoted = quoteAvailable(world, account, basket, choices)
  if (quoted.needsAddress && !quoted.address) refuse('请选择收货地址')
  if (!quoted.delivery) refuse('该区域不支持配送')
  const order = newOrder(world.nextId(), account, basket, quoted, now())
  reserve(world, order, 1)
  orders(world).unshift(order)
  return order
}

export function requireUnpaid({ paid, status }: ShopOrder) {
  if (paid) refuse('订单已支付')
  if (status !== OrderStatus.Unpaid) refuse('订单已取消')
}

export function payOrder(world: World, order: ShopOrder, payType: string) {
  requireUnpaid(order)
  if (payType === 'yue') changeBalance(world, order.accountId, -order.payPrice, `支付订单${order.orderNo}`)
  markPaid(order, payType, now())
  enterGroup(world, order, orders(world))
}

export function cancelOrder(world: World, order: ShopOrder) {
  requireUnpaid(order)
  order.status = OrderStatus.Cancelled
  reserve(world, order, -1)
}

function requireStatus({ status }: ShopOrder, ...allowed: number[]) {
  if (!allowed.includes(status)) refuse('订单状态已变更，请刷新后重试')
}

export function shipOrder(order: ShopOrder, shipment = BY_EXPRESS) {
  requireStatus(order, OrderStatus.Unshipped, OrderStatus.PartlyShipped, OrderStatus.AwaitingPickUp)
  markShipped(order, shipment, now())
}

/** At the counter. What other shops send of the same order is then still under way. */
export function handOver(world: World, order: ShopOrder) {
  if (!sentParts(order).length) return receiveOrder(world, order)
  if (!unsentLines(order).length) order.status = OrderStatus.Shipped
  else order.status = order.parcels.length ? OrderStatus.PartlyShipped : OrderStatus.Unshipped
}

/** Every whole yuan paid earns a point. */
export function receiveOrder(world: World, order: ShopOrder) {
  requireStatus(order, OrderStatus.Shipped, OrderStatus.AwaitingPickUp)
  markReceived(order, now())
  customerOf(world, { id: order.accountId }).integral += Math.floor(order.payPrice)
}

export function deleteOrder(order: ShopOrder) {
  requireStatus(order, OrderStatus.Finished, OrderStatus.Cancelled)
  order.isDeleted = true
}
