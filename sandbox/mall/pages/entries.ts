// Shorthand for the entries of block records.
import type { Frame, LinkedPicture } from '@/network/http/mall-api/blocks.types'

/**
 * Most block settings are small wrapped objects, not bare values; val(12) gives { val: 12 }.
 */
export const val = <Value>(value: Value) => ({ val: value })
export const choice = (tabVal: number) => ({ tabVal })
/**
 * Every colour gets its own object, so two arguments give a list of two items.
 */
export const colors = (...items: string[]) => ({ color: items.map((item) => ({ item })) })
export const chosen = (...activeValue: number[]) => ({ activeValue })
/**
 * The list has a single style and tabVal 0 points at it, so the keyword is the selected one.
 */
export const keyword = (style: string) => ({ tabVal: 0, list: [{ style }] })
/**
 * Gives a list of objects with an id, unlike chosen, which puts the bare ids under activeValue.
 */
export const picked = (...ids: number[]) => ids.map((id) => ({ id }))

/**
 * The info entries are told apart by position alone: the title must come first and the link
 * second.
 */
export const linked = (img: string, title: string, link: string): LinkedPicture => ({
  img,
  info: [{ value: title }, { value: link }],
  status: true,
})

/**
 * Given as a ground colour, it makes a frame's card invisible while its margins still count.
 */
export const CLEAR = 'transparent'

/** A white card, unless told otherwise. */
export const frame = ({ top = 10, side = 10, padding = 12, corner = 12, ground = ['#fff'] } = {}): Frame => ({
  mbConfig: val(top),
  lrConfig: val(side),
  upConfig: val(padding),
  downConfig: val(padding),
  bgStyle: val(corner),
  bgColor: colors(...ground),
})

/** No card: the content lies on the page itself. */
export const bare = (options?: Parameters<typeof frame>[0]) =>
  frame({ padding: 0, ground: [CLEAR], ...options })

/**
 * The corner here belongs to the content inside a block; frame sets the corner of the card around
 * it.
 */
export const spacing = (gap: number, corner = 8) => ({ contentConfig: val(gap), contentStyle: val(corner) })

const PAGES = '/mall/pages'
/**
 * Entries that need an id are functions, the rest are plain strings, so the two kinds are used
 * differently by callers.
 */
export const LINKS = {
  category: (cid: number, title: string) => `${PAGES}/goods/goods_list/index?cid=${cid}&title=${title}`,
  goods: (id: number) => `${PAGES}/goods/goods_details/index?id=${id}&mt=0`,
  shop: (merId: number) => `${PAGES}/merchant/home/index?merId=${merId}`,
  microPage: (id: number) => `${PAGES}/activity/small_page/index?id=${id}`,
  article: (id: number) => `${PAGES}/goods/news_details/index?id=${id}`,
  articles: `${PAGES}/goods/news_list/index`,
  categories: `${PAGES}/goods_cate/index`,
  community: `${PAGES}/discover_index/index`,
  seckill: `${PAGES}/activity/goods_seckill/index`,
  groups: `${PAGES}/activity/goods_group/index`,
  live: `${PAGES}/activity/liveBroadcast/index`,
  coupons: `${PAGES}/activity/couponList/index`,
  points: `${PAGES}/activity/points_mall/index`,
  membership: `${PAGES}/activity/vip_paid/index`,
  shops: `${PAGES}/merchant/merchant_street/index`,
  checkIn: `${PAGES}/merchant/user_sgin/index`,
  orders: `${PAGES}/goods/order_list/index`,
  collection: `${PAGES}/goods/user_goods_collection/index`,
  settleIn: `${PAGES}/users/settled/index`,
}
