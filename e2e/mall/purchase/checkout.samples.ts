import { directory } from '../../../sandbox/accounts/directory'
import { byId } from '../../../sandbox/core/helpers'
import type { World } from '../../../sandbox/core/world'
import { makePreOrder } from '../../../sandbox/mall/orders/checkout.handlers'
import { orders } from '../../../sandbox/mall/orders/orders'
import { defineSamples } from '../../crawl/samples'

const order = (id: number) => (world: World) => {
  const { orderNo, payPrice, transferAccountPicture } = byId(orders(world), id)
  return { orderNo, payPrice, trAccountPic: transferAccountPicture, order_id: orderNo, out_trade_no: orderNo }
}

export default defineSamples({
  'mall/pages/goods/order_confirm/index': {
    query: (world: World) =>
      makePreOrder(world, byId(directory(world).accounts, 1), {
        preOrderType: 'shoppingCart',
        orderDetails: [{ shoppingCartId: 1 }, { shoppingCartId: 2 }],
      }),
  },
  'mall/pages/goods/order_payment/index': { query: order(1) },
  'mall/pages/goods/order_pay_status/index': { query: order(4) },
  'mall/pages/goods/alipay_return/alipay_return': { query: order(7) },
  'mall/pages/goods/transferAccount/index': { query: order(3) },
  'mall/pages/goods/transferAccount/detail': { query: order(17) },
})
