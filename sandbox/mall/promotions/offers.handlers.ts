// The coupon centre, the points mall and the live rooms.
import { LiveStatus, ProductTypeEnum } from '@/common/mall-codes'
import type { CentreCoupon } from '@/network/http/mall-api/coupons'
import type { LiveRoom } from '@/network/http/mall-api/promotions'
import { defineHandlers } from '../../core/handlers'
import { byId, cycle, daysAgo } from '../../core/helpers'
import { couponOffer, mallPage } from '../shop/answers'
import { coupons, covers } from '../shop/coupons'
import { merchants } from '../shop/merchants'
import { listed, onShelf, products } from '../shop/products'

/**
 * The page handler below splits `value` at the hyphen to get its limits, so each must stay in the
 * form "from-to".
 */
const INTERVALS = [
  { id: 4, value: '0-499' },
  { id: 7, value: '500-999' },
  { id: 9, value: '1000-2999' },
]

/**
 * The id of the one coupon that the centre marks as limited.
 */
const USED_UP_COUPON = 4

// Title, state, days until it starts, and how many goods it shows.
const ROOMS = [
  ['仔猪断奶过渡怎么喂？营养师在线答疑', LiveStatus.Live, 0, 5],
  ['饲料囤货节 厂长直播发券', LiveStatus.Announced, 1, 3],
  ['冬春季猪场消毒防疫要点', LiveStatus.Announced, 3, 1],
  ['产房保温设备选型', LiveStatus.Ended, -2, 2],
  ['B超测孕实操演示', LiveStatus.Ended, -6, 0],
  ['批次化生产入门', LiveStatus.Ended, -12, 3],
] as const

export default defineHandlers(({ mall }) => {
  mall.open.get('coupon/voucher/collection/center', ({ world, account, query }) => {
    // A missing or non-numeric category gives NaN, which counts as not asked. The centre then
    // offers everything except category 1, the coupons tied to a single shop.
    const asked = Number(query.category)
    const offers = coupons(world)
      .filter(({ category }) => (asked ? category === asked : category !== 1))
      .map((coupon): CentreCoupon => ({
        ...couponOffer(world, coupon, account),
        isLimited: coupon.id === USED_UP_COUPON,
        lastTotal: 0,
        productVoList: onShelf(world)
          .filter((product) => covers(coupon, product))
          .slice(0, 3)
          .map((product) => listed(world, product)),
      }))
    return mallPage(offers, query)
  })

  mall.open.get('integral/shopping/get/integral/interval', () => INTERVALS)
  mall.open.get('integral/shopping/interval/product/page', ({ world, query }) => {
    // Interval 7 turns '500-999' into [500, 999]. With no interval the range is empty, and the
    // defaults 0 and Infinity let every points product through.
    const range = Number(query.intervalId)
      ? byId(INTERVALS, query.intervalId).value.split('-').map(Number)
      : []
    const [from = 0, to = Infinity] = range
    // Starts from `products` because `onShelf` leaves points goods out. Both limits are included,
    // so 999 and 1000 points fall into neighbouring intervals without overlap.
    const found = products(world)
      .filter(({ type }) => type === ProductTypeEnum.Integral)
      .map((product) => listed(world, product))
      .filter(({ redeemIntegral }) => Number(redeemIntegral) >= from && Number(redeemIntegral) <= to)
    return mallPage(found, query)
  })

  mall.open.get('wechat/liveroom', ({ world, query }) => {
    const rooms = ROOMS.map(([roomName, liveStatus, inDays, count], index): LiveRoom => {
      const shop = cycle(merchants(world), index)
      // Each room starts four goods after the one before. Room 0 shows five, at positions 0 to 4,
      // and room 1 shows three, at 4 to 6, so they share one.
      const goods = onShelf(world)
        .slice(index * 4, index * 4 + count)
        .map(({ image, skus }) => ({ coverImg: image, price: skus[0]?.price }))
      // `inDays` is negated because `daysAgo` counts backwards: 3 becomes `daysAgo(-3)`, three
      // days ahead. The room with 0 starts at midnight today, so it has begun at whatever hour it
      // is viewed. A room without goods sends an empty string, not an empty JSON list.
      return {
        ...{
          roomName,
          liveStatus,
          roomId: 31 + index,
          anchorName: shop.name,
          shareImgLocal: shop.coverImage,
        },
        liveReplay: index === 3,
        startTime: `${daysAgo(-inDays)} ${inDays ? '19:30' : '00:00'}:00`,
        goodsJson: count ? JSON.stringify(goods) : '',
      }
    })
    return mallPage(rooms, query)
  })
})
