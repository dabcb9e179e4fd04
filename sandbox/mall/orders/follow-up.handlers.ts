// What a customer does with an order once it exists.
import QRCode from 'qrcode'
import { defineHandlers } from '../../core/handlers'
import { contains } from '../../core/helpers'
import { mallPage } from '../shop/answers'
import { isUnderTab, linesOf, orderRow } from './order-record'
import { cancelOrder, deleteOrder, findOrder, ordersOf, receiveOrder } from './orders'

export default defineHandlers(({ mall }) => {
  mall.get('order/list', ({ world, account, query }) => {
    const secondType = Number(query.secondType)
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
  mall.post('order/cancel/:orderNo', ({ world, account, params }) =>
    cancelOrder(world, findOrder(world, account, params.orderNo)),
  )
  mall.post('order/delete/:orderNo', ({ world, account, params }) =>
    deleteOrder(findOrder(world, account, params.orderNo)),
  )
  mall.post('order/take/delivery/:orderNo', ({ world, account, params }) =>
    receiveOrder(world, findOrder(world, account, params.orderNo)),
  )

  mall.open.post<{ text: string; width: string }>('qrcode/str/to/base64', async ({ body }) => ({
    code: await QRCode.toDataURL(body.text, { width: Number(body.width) * 2, margin: 1 }),
  }))
})
