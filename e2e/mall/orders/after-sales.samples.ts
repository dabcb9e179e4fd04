/*
 * Supplies the crawl with queries for the customer's after-sales, logistics and review pages. The
 * order and refund numbers come from seeded records, found by id in the world handed to each query
 * function. Pages that need no such number get a fixed object.
 */
import type { World } from '../../../sandbox/core/world'
import { byId } from '../../../sandbox/core/helpers'
import { refunds } from '../../../sandbox/mall/after-sales/refunds'
import { linesOf } from '../../../sandbox/mall/orders/order-record'
import { orders } from '../../../sandbox/mall/orders/orders'
import { defineSamples } from '../../crawl/samples'

const numberOf = (world: World, id: number) => ({ orderNo: byId(orders(world), id).orderNo })
/**
 * The whole first line of order 10 is passed on, as the two application pages take the goods
 * themselves besides the order number. Without a line the value would be undefined.
 */
const line = (world: World) => linesOf(byId(orders(world), 10))[0]
const acceptedReturn = (world: World) => ({ refundOrderNo: byId(refunds(world), 2).refundOrderNo })

export default defineSamples({
  'mall/pages/goods/after_sales_type/index': {
    query: (world) => ({ ...numberOf(world, 10), orderId: 1001, info: line(world) }),
  },
  'mall/pages/goods/goods_return/index': {
    query: (world) => ({ ...numberOf(world, 10), orderId: 1001, afterSalesType: 2, orderInfo: line(world) }),
  },
  'mall/pages/goods/refund_details/index': { query: acceptedReturn },
  'mall/pages/goods/returns_and_refunds/index': { query: acceptedReturn },
  'mall/pages/goods/order_logistics/index': { query: (world) => numberOf(world, 7) },
  'mall/pages/goods/send_record/index': { query: (world) => ({ ...numberOf(world, 7), index: 0 }) },
  'mall/pages/goods/goods_logistics/index': { query: { invoiceId: 702 } },
  'mall/pages/goods/goods_comment_con/index': { query: (world) => ({ ...numberOf(world, 14), id: 1401 }) },
  'mall/pages/goods/goods_comment_list/index': { query: { productId: 1 } },
})
