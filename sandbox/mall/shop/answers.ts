// The forms in which the mall answers, for every handler that lists something.
import type { Merchant } from '@/network/http/mall-api/merchants'
import type { Account } from '../../accounts/directory'
import { slicePage } from '../../core/helpers'
import type { World } from '../../core/world'
import type { ShopCoupon } from './coupons'
import { customerOf } from './customers'
import type { ShopMerchant } from './merchants'
import { listed, onShelf } from './products'

export function mallPage<Row>(rows: readonly Row[], asked: object) {
  const { rows: list, page, size } = slicePage(rows, asked)
  return { list, page, limit: size, total: rows.length, totalPage: Math.ceil(rows.length / size) }
}

/** A page of records, newest first, in groups by the month of their `time`. */
export function monthPage<Row>(rows: readonly Row[], asked: object, time: (row: Row) => string) {
  const page = mallPage(rows, asked)
  const months = [...new Set(page.list.map((row) => time(row).slice(0, 7)))]
  return {
    ...page,
    list: months.map((month) => ({ month, list: page.list.filter((row) => time(row).startsWith(month)) })),
  }
}

/** Search texts arrive percent-encoded a second time. */
export const searchText = (sent: string | undefined) => decodeURIComponent(sent ?? '')

export const shopCard = (world: World, shop: ShopMerchant, viewer?: Account): Merchant => ({
  ...shop,
  isCollect: !!viewer && customerOf(world, viewer).followedShopIds.has(shop.id),
  proList: onShelf(world)
    .filter(({ merId }) => merId === shop.id)
    .slice(0, 3)
    .map((product) => listed(world, product)),
})

export function couponOffer(world: World, coupon: ShopCoupon, viewer?: Account): ShopCoupon {
  const isHeld = !!viewer && customerOf(world, viewer).coupons.some(({ couponId }) => couponId === coupon.id)
  return { ...coupon, isUse: isHeld, isUserReceive: isHeld }
}
