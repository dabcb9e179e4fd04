import { defineHandlers, refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import { couponOffer, mallPage } from './answers'
import { coupons, covers, hold } from './coupons'
import { customerOf } from './customers'
import { products } from './products'

export default defineHandlers(({ mall }) => {
  mall.get('integral/shopping/get/user/integral', ({ world, account }) => ({
    integral: customerOf(world, account).integral,
  }))

  mall.open.get('coupon/page/list', ({ world, account, query }) => {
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

  mall.post('coupon/receive/:id', ({ world, account, params }) => {
    const coupon = byId(coupons(world), params.id, '优惠券不存在')
    if (couponOffer(world, coupon, account).isUse) refuse('您已领取过该优惠券')
    customerOf(world, account).coupons.push(hold(coupon, world.nextId()))
  })
})
