// What the buttons of an order do, wherever they stand. Those that change it resolve whether they did.
import { DeliveryType } from '@/common/mall-codes'
import { batchAddCart } from '@/network/http/mall-api/cart'
import { cancelOrder, confirmOrderReceipt, deleteOrder } from '@/network/http/mall-api/orders'
import type { Order } from '@/network/http/mall-api/orders.types'
import { submit } from '@/page-kit'
import { navigateTo, redirectTo, showConfirm, showToast } from '@/runtime'
import { MALL_PAGES, write } from '../kit'
import { PAY_PAGES } from '../purchase/payment/pay-pages'
import { isDeliveredAsData, isGroupForming, linesOf, nameOf, shopsOf, type AnyOrder } from './order-state'

/** Its pages word the question differently, so they ask it. */
export const cancel = ({ orderNo }: AnyOrder) => write(() => cancelOrder(orderNo), '取消成功', '正在取消中')

export const remove = async (order: AnyOrder) =>
  (await showConfirm('', '确定删除该订单', { about: nameOf(order) })) &&
  write(() => deleteOrder(order.orderNo), '删除成功')

export const receive = async (order: AnyOrder) =>
  (await showConfirm('确认收货', '为保障权益，请收到货确认无误后，再确认收货', { about: nameOf(order) })) &&
  write(() => confirmOrderReceipt(order.orderNo), '操作成功')

/** Puts its goods back into the cart, those of all its shops. */
export function refillCart(order: Order) {
  const lines = linesOf(order).map(({ productId, attrValueId, payNum }) => ({
    productId: Number(productId),
    productAttrUnique: attrValueId,
    cartNum: Number(payNum),
  }))
  const deed = { what: '再次购买', to: order.orderNo, checkIn: '购物车' }
  return submit(() => batchAddCart(lines), '加载中...', deed)
}

export async function openDetails(order: AnyOrder) {
  const { orderNo } = order
  if (isGroupForming(order)) return showToast('拼团中无法查看详情')
  if (!orderNo) return showToast('缺少订单号无法查看订单详情')
  await navigateTo(
    isDeliveredAsData(order) ? '/mall/pages/goods/virtual_order_details/index' : MALL_PAGES.orderDetails,
    { orderNo },
  )
}

const transferQuery = ({ orderNo, payPrice, transferAccountPicture }: AnyOrder) => ({
  orderNo,
  payPrice,
  trAccountPic: transferAccountPicture ?? '',
})

export const uploadReceipt = (order: AnyOrder) => redirectTo(PAY_PAGES.transfer, transferQuery(order))
export const viewReceipt = (order: AnyOrder) =>
  navigateTo('/mall/pages/goods/transferAccount/detail', transferQuery(order))

export function viewShipments(order: Order) {
  const { orderNo } = order
  const [shop] = shopsOf(order)
  return shop?.isSplitDelivery || shop?.deliveryType === DeliveryType.Express
    ? navigateTo('/mall/pages/goods/order_logistics/index', { orderNo })
    : navigateTo('/mall/pages/goods/send_record/index', { orderNo, index: 0 })
}
