/*
 * Gives the crawl its queries for the order pages and the address form. The order list is marked
 * as varying, since its countdown differs from one visit to the next.
 */
import type { World } from '../../../sandbox/core/world'
import { byId } from '../../../sandbox/core/helpers'
import { orders } from '../../../sandbox/mall/orders/orders'
import { defineSamples } from '../../crawl/samples'

/**
 * Returns a function, so the order number is read from the world later.
 */
const pastOrder = (id: number) => (world: World) => ({ orderNo: byId(orders(world), id).orderNo })

export default defineSamples({
  'mall/pages/goods/order_list/index': { varies: 'The time left to pay runs down.' },
  'mall/pages/goods/order_details/index': { query: pastOrder(6) },
  'mall/pages/goods/virtual_order_details/index': { query: pastOrder(11) },
  'mall/pages/address/user_address/index': { query: { id: 1 } },
})
