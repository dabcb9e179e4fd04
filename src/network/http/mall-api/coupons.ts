import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Product } from './goods'
import type { MallPage, MallPaging, Money } from './types'

export interface Coupon {
  id: Id
  name: string
  money: Money
  /** What the goods must come to; 0 for no threshold. */
  minPrice: Money
  /** 1 shop, 2 goods, 3 universal, 4 category, 5 brand, 6 cross-shop. */
  category: number
  /** 0 for the platform's. */
  merId?: Id
  /** The user holds it already. Lists say so under either name. */
  isUse?: boolean | number
  isUserReceive?: boolean
  /** Valid between the two dates, or else for `day` days after it was received. */
  isFixedTime?: boolean
  useStartTimeStr?: string
  useEndTimeStr?: string
  day?: number
  /** The validity of one that the user holds. */
  startTime?: string
  endTime?: string
}

/** One that the mall gave a new user at sign-in. */
export interface GiftCoupon extends Coupon {
  useStartTime?: string
  useEndTime?: string
}

/** One that the coupon centre offers. */
export interface CentreCoupon extends Coupon {
  isLimited?: boolean
  /** How many of a limited one are left. */
  lastTotal?: number
  productVoList?: Pick<Product, 'image' | 'price' | 'stock'>[] | null
}

export interface UserCoupon extends Coupon {
  /** "unusable" means used. */
  validStr: 'usable' | 'notStart' | 'unusable' | 'overdue'
}

export interface CouponQuery extends MallPaging {
  /** 0 for all. */
  category?: number
  merId?: Id
  productId?: Id
  source?: Id
}

interface CouponGoodsQuery extends MallPaging {
  keyword?: string
  userCouponId?: Id
  couponId?: Id
}

export interface CouponGoods extends Product {
  merTypeId?: Id
  vip_price?: Money
}

export const getCouponPage = (query: CouponQuery) =>
  mallRequest.get<MallPage<Coupon>>('coupon/page/list', query)
export const getCouponCentre = (query: MallPaging & { category: number }) =>
  mallRequest.get<MallPage<CentreCoupon>>('coupon/voucher/collection/center', query)
export const getUserCoupons = (query: MallPaging & { type: 'usable' | 'unusable' }) =>
  mallRequest.get<MallPage<UserCoupon>>('coupon/user/list', query)
export const getIndexCoupons = (count: Id) => mallRequest.get<Coupon[]>(apiPath`index/coupon/info/${count}`)
export const doReceiveCoupon = (couponId: Id) => mallRequest.post(apiPath`coupon/receive/${couponId}`)
export const getCouponProductList = (query: CouponGoodsQuery) =>
  mallRequest.get<MallPage<CouponGoods>>('product/coupon/pro/list', query)
export const getSystemCouponProductList = (query: CouponGoodsQuery) =>
  mallRequest.get<MallPage<CouponGoods>>('product/system/coupon/pro/list', query)
