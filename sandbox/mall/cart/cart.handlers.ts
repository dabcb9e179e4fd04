/*
 * Shows the cart, prices a choice of its entries and changes them. The lists and the count go
 * through cartGroups, which gathers entries by shop and takes either the valid or the invalid
 * ones. Prices come from totals, which works from the ids sent and changes nothing. The other
 * routes alter the entries found through cartOf or leave the change to putInCart and
 * removeFromCart.
 */
import type Big from 'big.js'
import { decimal } from '@/common/money'
import type { CartAddition, CartGroup, CartReselection, CartTotals } from '@/network/http/mall-api/cart'
import type { Account } from '../../accounts/directory'
import { defineHandlers } from '../../core/handlers'
import { byId } from '../../core/helpers'
import type { World } from '../../core/world'
import { covers } from '../shop/coupons'
import { customerOf } from '../shop/customers'
import { merchants } from '../shop/merchants'
import { cartOf, cartPurchases, goodsOf, putInCart, removeFromCart, skuInStock } from './cart'

function cartGroups(world: World, account: Account, valid: boolean): CartGroup[] {
  const groups = new Map<number, CartGroup>()
  for (const entry of cartOf(world, account)) {
    const { product, sku, isValid } = goodsOf(world, entry)
    if (isValid !== valid) continue
    const { merId, name: proName, isPaidMember } = product
    // A Map keeps the order of insertion, so the shops stand in the order of their first matching
    // entry in the cart.
    const group = groups.get(merId) ?? {
      merId,
      merName: byId(merchants(world), merId).name,
      cartInfoList: [],
    }
    groups.set(merId, group)
    // Without a sku the product's picture is used, price and stock stay undefined and attrStatus
    // is false; the sku noted in the entry is still sent.
    group.cartInfoList.push({
      ...{ id: entry.id, productId: product.id, sku: entry.sku, cartNum: entry.cartNum },
      ...{ proName, isPaidMember, price: sku?.price, vipPrice: sku?.vipPrice, stock: sku?.stock },
      image: sku?.image ?? product.image,
      attrStatus: !!sku,
    })
  }
  return [...groups.values()]
}

const sum = (amounts: (Big | number)[]) => amounts.reduce<Big>((total, next) => total.plus(next), decimal(0))

/** With the members' prices, and the best coupon held of each shop and of the platform. */
function totals(world: World, account: Account, ids: unknown[]): CartTotals {
  const { isPaidMember, coupons } = customerOf(world, account)
  const lines = cartPurchases(world, account, ids).map(({ product, sku, quantity }) => ({
    product,
    full: decimal(sku.price).times(quantity),
    due: decimal(isPaidMember && product.isPaidMember ? sku.vipPrice : sku.price).times(quantity),
  }))
  // A coupon is measured against the goods it covers at the price due, after any members' price.
  // Their sum must be greater than its money, so a single coupon never brings its goods down to
  // zero.
  const usable = coupons.filter((coupon) => {
    const covered = sum(lines.filter(({ product }) => covers(coupon, product)).map(({ due }) => due))
    return !coupon.used && covered.gte(coupon.minPrice) && covered.gt(coupon.money)
  })
  // merId 0 marks the platform's coupons. One coupon counts per shop, the one with the most money,
  // and 0 stands in where none is usable.
  const bestOf = (merId: number) => Math.max(0, ...usable.map((c) => (c.merId === merId ? c.money : 0)))

  const goods = sum(lines.map(({ full }) => full))
  const member = goods.minus(sum(lines.map(({ due }) => due)))
  const shops = sum(merchants(world).map(({ id }) => bestOf(id)))
  // Goods of 100 with a member saving of 10, a shop coupon of 5 and a platform coupon of 8 give a
  // discount of 23 and a total of 77.
  const discount = sum([member, shops, bestOf(0)])
  return {
    proTotalPrice: goods.toFixed(2),
    svipDiscountPrice: member.toFixed(2),
    merCouponPrice: shops.toFixed(2),
    platCouponPrice: bestOf(0).toFixed(2),
    totalCouponPrice: discount.toFixed(2),
    totalPrice: goods.minus(discount).toFixed(2),
  }
}

export default defineHandlers(({ mall }) => {
  mall.get('cart/list', ({ world, account, query }) => cartGroups(world, account, query.isValid === 'true'))
  // Counts entries, not pieces: an entry with cartNum 5 adds 1.
  mall.get('cart/count', ({ world, account }) => ({
    count: cartGroups(world, account, true).flatMap(({ cartInfoList }) => cartInfoList).length,
  }))
  mall.post<{ ids: unknown[] }>('cart/calculate/price', ({ world, account, body }) =>
    totals(world, account, body.ids),
  )

  mall.post<CartAddition>('cart/add', ({ world, account, body }) => void putInCart(world, account, body))
  mall.post<CartAddition[]>('cart/batch/add', ({ world, account, body }) => {
    for (const addition of body) putInCart(world, account, addition)
  })
  mall.post<{ id: number; number: number }>('cart/num', ({ world, account, body }) => {
    const entry = byId(cartOf(world, account), body.id, '购物车商品不存在')
    // Called for its check alone, before the new number is written.
    skuInStock(world, entry.productId, entry.skuId, body.number)
    entry.cartNum = body.number
  })
  mall.post<CartReselection>('cart/resetcart', ({ world, account, body }) => {
    const entry = byId(cartOf(world, account), body.id, '购物车商品不存在')
    const { id, sku } = skuInStock(world, body.productId, body.unique, body.num)
    Object.assign(entry, { skuId: id, sku, cartNum: body.num })
  })

  mall.post<{ ids: unknown[] }>('cart/delete', ({ world, account, body }) =>
    removeFromCart(world, account, body.ids),
  )
  mall.post<{ ids: unknown[] }>('cart/to/collect', ({ world, account, body }) => {
    // The products are looked up while the entries are still in the cart; after the removal byId
    // would have nothing to find.
    for (const id of body.ids)
      customerOf(world, account).collectedProductIds.add(byId(cartOf(world, account), id).productId)
    removeFromCart(world, account, body.ids)
  })
})
