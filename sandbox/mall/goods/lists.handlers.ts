// The goods and shops that a customer keeps, and those that a coupon is good for.
import type { BrowsingDay, RememberedGoods } from '@/network/http/mall-api/goods'
import { defineHandlers, type Call } from '../../core/handlers'
import { byId, contains } from '../../core/helpers'
import type { World } from '../../core/world'
import { formJson } from '../orders/order-forms'
import { linesOf } from '../orders/order-record'
import { ordersOf } from '../orders/orders'
import { mallPage, searchText } from '../shop/answers'
import { coupons, covers, type ShopCoupon } from '../shop/coupons'
import { customerOf } from '../shop/customers'
import { merchants } from '../shop/merchants'
import { listed, onShelf, products } from '../shop/products'
import { historyOf } from './browsing'

const HOT_KEYWORDS = ['教槽料', '消毒', '疫苗', '母猪', '保温', '耳标', '注射器']

/** A shop may have deleted the goods since. */
function remembered(world: World, productId: number): RememberedGoods {
  // Uses find, because a missing product is an expected case here and must yield a placeholder
  // marked isDel instead of spoiling the whole list.
  const product = products(world).find(({ id }) => id === productId)
  if (!product) return { productId, name: '', isShow: false, isDel: true }
  // Goods taken off the shelf keep their name and price and are told apart by isShow alone.
  const { name, image, price, activityStyle } = listed(world, product)
  return { productId, name, image, price, activityStyle, isShow: product.isShow, isDel: false }
}

/**
 * Serves both the shop's coupons and those a customer holds, which is why the caller looks up the
 * coupon. Only goods on the shelf that the coupon covers and whose name matches the keyword are
 * listed.
 */
function goodsFor(coupon: ShopCoupon, { world, query }: Pick<Call<unknown, unknown>, 'world' | 'query'>) {
  const found = onShelf(world)
    .filter((product) => covers(coupon, product) && contains(product.name, searchText(query.keyword)))
    .map((product) => ({
      ...listed(world, product),
      merTypeId: byId(merchants(world), product.merId).typeId,
    }))
  // Paging comes last, so a page is cut from the goods that match and not from the whole shelf.
  return mallPage(found, query)
}

export default defineHandlers(({ mall }) => {
  mall.open.get('index/search/keyword', () => HOT_KEYWORDS.map((title) => ({ title })))
  mall.open.get('system/form/detail/:id', ({ params }) => ({ formValue: formJson(Number(params.id)) }))

  mall.open.get('product/system/coupon/pro/list', (call) =>
    goodsFor(byId(coupons(call.world), call.query.couponId, '优惠券不存在'), call),
  )
  // Looks only among the account's own coupons, by userCouponId, whereas the open request above
  // searches the shop's by couponId.
  mall.get('product/coupon/pro/list', (call) =>
    goodsFor(
      byId(customerOf(call.world, call.account).coupons, call.query.userCouponId, '优惠券不存在'),
      call,
    ),
  )

  mall.get('collect/product/list', ({ world, account, query }) => {
    // A set keeps the order of adding, so reversing a copy puts the latest favourite first and
    // leaves the stored set as it is.
    const ids = [...customerOf(world, account).collectedProductIds].reverse()
    return mallPage(
      ids.map((id) => remembered(world, id)),
      query,
    )
  })
  mall.get('product/purchased/list', ({ world, account, query }) => {
    // Orders still unpaid do not count as purchases.
    const paid = ordersOf(world, account).filter(({ paid }) => paid)
    // Goods bought several times appear once, at the place where they first occur in the orders.
    const ids = new Set(paid.flatMap(linesOf).map(({ productId }) => productId))
    return mallPage(
      [...ids].map((id) => remembered(world, Number(id))),
      query,
    )
  })
  mall.get('product/browse/list', ({ world, account, query }) =>
    mallPage(
      historyOf(world, account).map(({ productId }) => remembered(world, productId)),
      query,
    ),
  )
  mall.get('collect/merchant/list', ({ world, account, query }) => {
    // Spreading makes a copy, since reverse works in place and would otherwise turn round the
    // customer's own list on each request.
    const shops = [...customerOf(world, account).followedShopIds].reverse().map((merId) => {
      const { name, avatar, isSelf, followerNum } = byId(merchants(world), merId)
      return { merId, merName: name, merAvatar: avatar, isSelf, collectNum: followerNum }
    })
    return mallPage(shops, query)
  })
  mall.get('user/center/browse/record', ({ world, account }): BrowsingDay[] => {
    const visits = historyOf(world, account)
    // The visits run from newest to oldest and a set keeps first occurrences in order, so the days
    // come out newest first without sorting. An untouched sample history gives three days, with 5,
    // 5 and 2 goods.
    return [...new Set(visits.map(({ date }) => date))].map((date) => ({
      date,
      list: visits
        .filter((visit) => visit.date === date)
        .map(({ productId }) => remembered(world, productId)),
    }))
  })
})
