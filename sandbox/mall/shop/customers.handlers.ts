/*
 * Serves a customer's points and coupons, and lets them receive a coupon. Offers come from the
 * shared list and are marked by `couponOffer` with what the account holds. Receiving adds a copy
 * to the customer's record, which later requests for offers and for held coupons read.
 */
import type { UserCoupon } from '@/network/http/mall-api/coupons'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, daysAgo, now } from '../../core/helpers'
import { couponOffer, mallPage } from './answers'
import { coupons, covers, hold } from './coupons'
import { customerOf } from './customers'
import { products } from './products'

export default defineHandlers(({ mall }) => {
  mall.get('integral/shopping/get/user/integral', ({ world, account }) => ({
    integral: customerOf(world, account).integral,
  }))

  mall.open.get('coupon/page/list', ({ world, account, query }) => {
    // Missing parameters become NaN and blank ones 0; both are falsy, so their conditions below
    // are skipped.
    const [category, merId, productId] = [query.category, query.merId, query.productId].map(Number)
    const found = coupons(world).filter(
      (coupon) =>
        (!category || coupon.category === category) &&
        (!merId || coupon.merId === merId) &&
        (!productId || covers(coupon, byId(products(world), productId, '商品不存在'))),
    )
    return mallPage(
      found.map((coupon) => couponOffer(world, coupon, account)),
      query,
    )
  })

  mall.get('coupon/user/list', ({ world, account, query }) => {
    // An expired example that is added to the answer only and not stored with the customer. `hold`
    // gives it a current period, so `endTime` has to be overwritten after the spread.
    const lapsed = {
      ...hold(byId(coupons(world), 2), 99),
      name: '开业纪念券',
      endTime: `${daysAgo(3)} 23:59:59`,
    }
    // Being used outranks being overdue. Times are compared as text, so `endTime` and `now()` must
    // share a format that sorts by time.
    const held = [...customerOf(world, account).coupons, lapsed].map((coupon): UserCoupon => ({
      ...coupon,
      validStr: coupon.used ? 'unusable' : (coupon.endTime ?? '') < now() ? 'overdue' : 'usable',
    }))
    // Any `type` other than 'usable' gets the used and the overdue coupons together.
    return mallPage(
      held.filter(({ validStr }) => (validStr === 'usable') === (query.type === 'usable')),
      query,
    )
  })

  mall.post('coupon/receive/:id', ({ world, account, params }) => {
    const coupon = byId(coupons(world), params.id, '优惠券不存在')
    // `isUse` here means that the account holds the coupon, spent or not, so a used one still
    // blocks receiving it again.
    if (couponOffer(world, coupon, account).isUse) refuse('您已领取过该优惠券')
    customerOf(world, account).coupons.push(hold(coupon, world.nextId()))
  })
})
