/*
 * Registers the shop staff's workbench pages with `defineSamples`, pairing each route with the
 * stored session and, where one is given, the query it is opened with. Fixed queries are plain
 * objects. Those that need an order or refund number are functions of the sandbox world, so the
 * number is looked up by record id when the sample is used instead of being written down here.
 */
import { byId } from '../../../sandbox/core/helpers'
import type { World } from '../../../sandbox/core/world'
import { refunds } from '../../../sandbox/mall/after-sales/refunds'
import { orders } from '../../../sandbox/mall/orders/orders'
import { defineSamples, type Sample } from '../../crawl/samples'
import { staffSession } from './staff-session'

const asStaff = (query?: Sample['query']): Sample => ({ query, stored: staffSession })
/**
 * The lookup waits until a world is passed in, so `ofOrder(4)` can be written before one exists.
 */
const ofOrder = (id: number) => asStaff((world: World) => ({ orderNo: byId(orders(world), id).orderNo }))

export default defineSamples({
  'mall/pages/admin/work/index': asStaff(),
  'mall/pages/admin/order/index': asStaff(),
  'mall/pages/admin/order/detail': ofOrder(4),
  'mall/pages/admin/order/send': ofOrder(4),
  'mall/pages/admin/refund/index': ofOrder(4),
  'mall/pages/admin/logistics/index': ofOrder(7),
  'mall/pages/admin/logistics/record': ofOrder(7),
  'mall/pages/admin/logistics/detail': asStaff({ invoiceId: 702 }),
  'mall/pages/admin/after_sale/index': asStaff(),
  'mall/pages/admin/skipRefund/index': ofOrder(30),
  'mall/pages/admin/refundOrderDetail/index': asStaff((world: World) => ({
    refundOrderNo: byId(refunds(world), 7).refundOrderNo,
  })),
  'mall/pages/admin/cancel/index': asStaff(),
  'mall/pages/admin/cancel/list': asStaff((world: World) => ({
    verifyCode: byId(orders(world), 29).merchantOrderList[0]?.verifyCode,
  })),
  'mall/pages/admin/cancel/result': asStaff({ type: 1 }),
  'mall/pages/admin/goods/index': { ...asStaff(), reveal: '批量操作' },
  'mall/pages/admin/goods/specs': asStaff({ id: 1 }),
})
