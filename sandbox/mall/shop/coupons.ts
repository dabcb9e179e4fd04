/*
 * Defines the mall's coupons, decides which goods they cover and turns one into a customer's own
 * copy. The shared list holds the offers; `hold` copies an offer and gives it an id and a period
 * of validity. Coupons either have fixed dates or run for a number of days from receipt.
 */
import type { Coupon } from '@/network/http/mall-api/coupons'
import { daysAgo } from '../../core/helpers'
import { defineState } from '../../core/world'
import { isUnder } from './categories'
import type { ShopProduct } from './products'

export interface ShopCoupon extends Coupon {
  id: number
  /**
   * 0 for a coupon that is valid in every shop.
   */
  merId: number
  money: number
  /**
   * 0 when no minimum applies.
   */
  minPrice: number
  /** What a goods coupon or a category coupon is limited to. */
  productIds?: number[]
  /**
   * Goods in categories below it count as well, since `covers` tests with `isUnder`.
   */
  categoryId?: number
}

/** One that a customer has received. Its `id` is the user-coupon id that orders carry. */
export interface HeldCoupon extends ShopCoupon {
  /**
   * The id of the offer it was copied from, which shows whether a customer already has that offer.
   */
  couponId: number
  used: boolean
}

/**
 * The period is relative to today, from five days ago to 25 days ahead, so these coupons are valid
 * when the list is built.
 */
const fixedTime = () => ({
  isFixedTime: true,
  useStartTimeStr: `${daysAgo(5)} 00:00:00`,
  useEndTimeStr: `${daysAgo(-25)} 23:59:59`,
})
const forDays = (day: number) => ({ isFixedTime: false, day })

/**
 * Some ids are used elsewhere: 10 and 11 go to each new customer, 1, 3 and 4 make up the new-user
 * gift, and 2 is the model for a lapsed coupon. Renumbering must take these along.
 */
export const coupons = defineState((): ShopCoupon[] => [
  { id: 1, name: '全场通用券', money: 10, minPrice: 100, category: 3, merId: 0, ...forDays(15) },
  { id: 2, name: '囤货大额券', money: 50, minPrice: 800, category: 3, merId: 0, ...fixedTime() },
  {
    id: 3,
    name: '饲料品类券',
    money: 20,
    minPrice: 300,
    category: 4,
    merId: 0,
    categoryId: 1,
    ...fixedTime(),
  },
  {
    id: 4,
    name: '动保品类券',
    money: 15,
    minPrice: 199,
    category: 4,
    merId: 0,
    categoryId: 2,
    ...forDays(7),
  },
  { id: 5, name: '青禾自营店铺券', money: 8, minPrice: 150, category: 1, merId: 1, ...forDays(30) },
  {
    id: 6,
    name: '教槽料尝鲜券',
    money: 5,
    minPrice: 0,
    category: 2,
    merId: 1,
    productIds: [1],
    ...fixedTime(),
  },
  { id: 7, name: '金穗饲料店铺券', money: 12, minPrice: 260, category: 1, merId: 2, ...fixedTime() },
  { id: 8, name: '康牧动保店铺券', money: 6, minPrice: 80, category: 1, merId: 3, ...forDays(10) },
  { id: 9, name: '恒力设备店铺券', money: 30, minPrice: 400, category: 1, merId: 4, ...forDays(30) },
  { id: 10, name: '老客回馈券', money: 5, minPrice: 50, category: 3, merId: 0, ...forDays(30) },
  { id: 11, name: '青禾会员日券', money: 6, minPrice: 100, category: 1, merId: 1, ...fixedTime() },
])

/** Whether those goods count towards the coupon. */
export const covers = ({ merId, productIds, categoryId }: ShopCoupon, product: ShopProduct) =>
  (!merId || merId === product.merId) &&
  (!productIds || productIds.includes(product.id)) &&
  (!categoryId || isUnder(product.categoryId, categoryId))

/**
 * The new `id` must follow the spread, or the offer's own would stay. Fixed dates are kept;
 * otherwise validity starts today, so a 7-day coupon received on the 1st ends on the 8th at
 * 23:59:59.
 */
export const hold = (coupon: ShopCoupon, id: number): HeldCoupon => ({
  ...coupon,
  id,
  couponId: coupon.id,
  used: false,
  startTime: coupon.useStartTimeStr ?? `${daysAgo(0)} 00:00:00`,
  endTime: coupon.useEndTimeStr ?? `${daysAgo(-(coupon.day ?? 0))} 23:59:59`,
})
