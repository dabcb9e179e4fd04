/*
 * Serves the page of one product, its review figures, and the adding and removing of favourites.
 * The detail request finds the product, notes the visit of a signed-in account, and lets detailOf
 * gather price, shop, coupons and group buying from the other shop modules. Goods that are sold
 * through another entry point to the ordinary goods by masterProductId, and visits and the
 * favourite mark go by that id where there is one. Requests under mall.open may come without an
 * account.
 */
import dayjs from 'dayjs'
import { ProductMarketingTypeEnum, ProductTypeEnum } from '@/common/mall-codes'
import { sameId } from '@/common/values'
import type { GroupBuyActivity, ProductDetail, ReplyConfig } from '@/network/http/mall-api/goods'
import type { Account } from '../../accounts/directory'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId } from '../../core/helpers'
import type { World } from '../../core/world'
import { avatarPicture } from '../pictures/addresses'
import { couponOffer, shopCard } from '../shop/answers'
import { coupons, covers } from '../shop/coupons'
import { customerOf } from '../shop/customers'
import { groupActivities } from '../shop/groups'
import { merchants } from '../shop/merchants'
import { listed, products, type ShopProduct } from '../shop/products'
import { noteVisit } from './browsing'
import { reviews } from './reviews'

const GUARANTEES = [
  { name: '正品保障', content: '厂家直供，资质齐全，每批商品均可溯源。' },
  { name: '破损包赔', content: '运输途中破损、渗漏的，签收后48小时内凭照片补发或退款。' },
  { name: '技术指导', content: '执业兽医和技术员在线解答用法用量。' },
]

/**
 * Gives undefined for goods without a group activity. For an open group, the number still needed
 * is buyCount less its members: a group of 3 with 1 member needs 2 more.
 */
function groupBuying(world: World, { id, sales }: ShopProduct): GroupBuyActivity | undefined {
  const activity = groupActivities(world).find(({ productId }) => productId === id)
  if (!activity) return
  const { buyCount, oncQuota, allQuota, openGroups } = activity
  return {
    ...{ buyCount, oncQuota, allQuota, sales },
    buyLimitCount: allQuota,
    latestBuyCount: sales,
    showGroup: true,
    groupBuyUserActivityDoneList: ['邓州小王', '顺发养殖场'].map((groupNickname) => ({ groupNickname })),
    processItem: openGroups.map(({ id: groupRecordId, members, endsAt }) => ({
      needSomeTogetherCount: buyCount - members.length,
      recordEndTime: endsAt,
      orderDoneUserImages: members.map((_, index) => ({
        groupRecordId,
        groupAvatar: avatarPicture(world, groupRecordId + index),
      })),
    })),
  }
}

/**
 * Without a viewer the page is still complete, but userCollect is false. The coupon list is cut to
 * three only after the filters, so coupons that do not fit take no place from those that do.
 * Integral goods get no coupons at all.
 */
function detailOf(world: World, product: ShopProduct, viewer?: Account): ProductDetail {
  const { id, masterProductId, productAttr, skus, content, systemFormId, isShow, type } = product
  // Decides which id the page carries, and so which id comes back when a customer collects the
  // goods.
  const isGroup = product.marketingType === ProductMarketingTypeEnum.Groupbuying
  return {
    productInfo: {
      ...{ ...listed(world, product), content, systemFormId, isShow },
      // A group sells the ordinary goods themselves, which can also be bought alone.
      id: isGroup ? masterProductId : id,
      sliderImage: JSON.stringify(product.sliderImages),
      intro: product.features.join('，'),
    },
    masterProductId,
    productAttr,
    productValue: Object.fromEntries(skus.map((sku) => [sku.sku, sku])),
    productValueList: skus,
    merchantInfo: shopCard(world, byId(merchants(world), product.merId), viewer),
    userCollect: !!viewer && customerOf(world, viewer).collectedProductIds.has(masterProductId || id),
    couponList: coupons(world)
      .filter((coupon) => type !== ProductTypeEnum.Integral && covers(coupon, product))
      .filter((coupon) => !couponOffer(world, coupon, viewer).isUse)
      .slice(0, 3),
    guaranteeList: type === ProductTypeEnum.Normal ? GUARANTEES : [],
    groupBuyActivityResponse: groupBuying(world, product),
    startTimeStamp: dayjs().startOf('day').valueOf(),
    endTimeStamp: dayjs().add(1, 'day').startOf('day').valueOf(),
  }
}

/**
 * The id comes from the path in one caller and may be of another type than productId, so sameId
 * compares them instead of ===.
 */
const reviewsOf = (world: World, id: unknown) =>
  reviews(world).filter(({ productId }) => sameId(productId, id))

export default defineHandlers(({ mall }) => {
  mall.open.get('product/detail', ({ world, account, query }) => {
    const product = byId(products(world), query.id, '商品不存在')
    // Must run before the answer but only for goods on show, so goods taken off the shelf never
    // enter the history. Group and ordinary goods share one entry through the master id.
    if (account && product.isShow) noteVisit(world, account, product.masterProductId || product.id)
    return product.isShow ? detailOf(world, product, account) : refuse('商品已下架')
  })

  mall.open.get('product/reply/detail/:id', ({ world, params }) => ({
    productReply: reviewsOf(world, params.id)[0] ?? null,
  }))
  mall.open.get('product/reply/config/:id', ({ world, params }): ReplyConfig => {
    // Stars of 5, 4, 3 and 2 count as two good, one middling and one poor, with a replyChance of
    // 0.50 and an average of 3.5 rounded to 4. Without reviews the divisor becomes 1, so the
    // answer is 0.00 and 0 instead of NaN.
    const stars = reviewsOf(world, params.id).map(({ star }) => star)
    const [goodCount, inCount] = [
      stars.filter((star) => star > 3).length,
      stars.filter((star) => star === 3).length,
    ]
    return {
      ...{ sumCount: stars.length, goodCount, inCount, poorCount: stars.length - goodCount - inCount },
      replyChance: (goodCount / (stars.length || 1)).toFixed(2),
      replyStar: Math.round(stars.reduce((sum, star) => sum + star, 0) / (stars.length || 1)),
    }
  })

  mall.post('collect/add/product', ({ world, account, body }) => {
    // Looking the product up first keeps unknown ids out, and the set ignores a second adding.
    customerOf(world, account).collectedProductIds.add(byId(products(world), body.productId, '商品不存在').id)
  })
  mall.post('collect/cancel/product', ({ world, account, body }) => {
    // Takes one id or several joined by commas, such as "12,15". The set holds numbers, so each
    // part must be converted or nothing would be deleted.
    for (const id of String(body.ids).split(','))
      customerOf(world, account).collectedProductIds.delete(Number(id))
  })
})
