// What a customer does with an order once it exists.
import QRCode from 'qrcode'
import { sameId } from '@/common/values'
import { defineHandlers, refuse } from '../../core/handlers'
import { contains } from '../../core/helpers'
import { mallPage } from '../shop/answers'
import { isUnderTab, linesOf, orderRow } from './order-record'
import { cancelOrder, deleteOrder, findOrder, orders, ordersOf, receiveOrder } from './orders'
import { trackingOf } from './parcels'

export default defineHandlers(({ mall }) => {
  mall.get('order/list', ({ world, account, query }) => {
    const secondType = Number(query.secondType)
    // A missing `status` becomes -1, the tab that holds all. A missing `secondType` becomes NaN,
    // which is falsy like 0, so neither narrows the list.
    const found = ordersOf(world, account).filter(
      (order) =>
        isUnderTab(order, Number(query.status ?? -1)) &&
        (!secondType || order.secondType === secondType) &&
        [order.orderNo, ...linesOf(order).map(({ productName }) => productName)].some((text) =>
          contains(text, query.keywords),
        ),
    )
    return mallPage(found.map(orderRow), query)
  })

  mall.get('order/detail/:orderNo', ({ world, account, params }) => findOrder(world, account, params.orderNo))
  // `findOrder` may itself cancel an unpaid order whose time is up. `cancelOrder` then refuses it
  // as no longer unpaid, so its goods, points and coupons are given back once and not twice.
  mall.post('order/cancel/:orderNo', ({ world, account, params }) =>
    cancelOrder(world, findOrder(world, account, params.orderNo)),
  )
  mall.post('order/delete/:orderNo', ({ world, account, params }) =>
    deleteOrder(findOrder(world, account, params.orderNo)),
  )
  mall.post('order/take/delivery/:orderNo', ({ world, account, params }) =>
    receiveOrder(world, findOrder(world, account, params.orderNo)),
  )

  // A shop's staff ask these two as well, about other people's orders.
  mall.get('order/:orderNo/invoice/list', ({ world, params }) => {
    // Read straight from `orders`, so the answer depends on neither the account nor `isDeleted`,
    // and asking lets no unpaid order lapse.
    const { parcels } =
      orders(world).find(({ orderNo }) => orderNo === params.orderNo) ?? refuse('订单不存在')
    return { deliveryNum: parcels.length, invoiceList: parcels }
  })
  mall.get('order/logistics/:id', ({ world, params }) => {
    // The time of receipt is kept on the order, so every parcel of a received order ends its
    // tracking at the same moment.
    for (const { parcels, receivingTime } of orders(world))
      for (const parcel of parcels) if (sameId(parcel.id, params.id)) return trackingOf(parcel, receivingTime)
    return refuse('发货单不存在')
  })

  // Twice the width asked for, in pixels: "150" gives an image 300 wide.
  mall.open.post<{ text: string; width: string }>('qrcode/str/to/base64', async ({ body }) => ({
    code: await QRCode.toDataURL(body.text, { width: Number(body.width) * 2, margin: 1 }),
  }))
})
