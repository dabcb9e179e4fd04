/*
 * Lists reviews, shows which received goods still await one, and accepts new ones. A line can be
 * reviewed once, and only while its order is Received; reviewedLineIds remembers the lines that
 * are done, and the last one turns the order to Finished.
 */
import { OrderStatus } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import type { ReviewForm } from '@/network/http/mall-api/reviews'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, now } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { linesOf, shopLinesOf } from '../orders/order-record'
import { findOrder, ordersOf } from '../orders/orders'
import { avatarPicture } from '../pictures/addresses'
import { mallPage } from '../shop/answers'
import { products } from '../shop/products'
import { reviews } from './reviews'

const reviewedLineIds = defineState(() => new Set<unknown>())
/**
 * A fully refunded line, with refundNum equal to payNum, needs no review and so never holds up the
 * order.
 */
const awaitsReview = (world: World, { id, payNum, refundNum }: OrderLine) =>
  refundNum !== payNum && !reviewedLineIds(world).has(id)

/** 1 good, 2 middling, 3 poor. */
const kindOf = (star: number) => 2 - Math.sign(star - 3)

export default defineHandlers(({ mall }) => {
  mall.open.get('product/reply/list/:id', ({ world, params, query }) => {
    // A missing or zero type leaves kind falsy, which lists all kinds. Five stars give 2 - 1 = 1,
    // one star 2 + 1 = 3.
    const kind = Number(query.type)
    const found = reviews(world).filter(
      ({ productId, star }) => sameId(productId, params.id) && (!kind || kindOf(star) === kind),
    )
    return mallPage(found, query)
  })

  mall.get('order/reply/list', ({ world, account, query }) => {
    const lines = ordersOf(world, account)
      .filter(({ status }) => status === OrderStatus.Received)
      .flatMap(shopLinesOf)
    return mallPage(
      lines.filter((line) => awaitsReview(world, line)),
      query,
    )
  })

  // An order is finished once all its goods are reviewed.
  mall.post<ReviewForm>('order/reply/product', ({ world, account, body }) => {
    const order = findOrder(world, account, body.orderNo)
    const line = byId(linesOf(order), body.orderDetailId, '订单商品不存在')
    if (order.status !== OrderStatus.Received || !awaitsReview(world, line)) refuse('该商品不能评价')
    const { id, masterProductId } = byId(products(world), line.productId)
    // The review goes to the ordinary goods, since a master id wins. A missing or zero star is
    // refused while the object is being built, before anything joins the list.
    reviews(world).unshift({
      id: world.nextId(),
      productId: masterProductId || id,
      star: body.star || refuse('请为商品评分'),
      comment: body.comment,
      pics: body.pics,
      sku: line.sku,
      nickname: account.nickName,
      avatar: account.avatar || avatarPicture(world, account.id),
      createTime: now(),
    })
    // Must precede the check below, or the line just reviewed would still seem to await review and
    // the order would never finish.
    reviewedLineIds(world).add(line.id)
    if (!linesOf(order).some((other) => awaitsReview(world, other))) order.status = OrderStatus.Finished
  })
})
