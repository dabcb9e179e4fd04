import { NoteType } from '@/common/mall-codes'
import { settings } from '@/common/settings'
import { isWebAddress, type Id } from '@/common/values'
import type { Note } from '@/network/http/mall-api/community'
import {
  backIntercepted,
  currentPages,
  formatAddress,
  HOME_PAGE,
  navigateBack,
  navigateBackTo,
  navigateTo,
  openAddress,
  parseAddress,
  redirectTo,
  reLaunch,
  storage,
  switchTab,
  type PagePath,
  type QueryInput,
} from '@/runtime'
import { useMallStore } from '@/store/mall'

/** The pages that several features lead to. */
export const MALL_PAGES = {
  home: '/mall/pages/index/index',
  categories: '/mall/pages/goods_cate/index',
  community: '/mall/pages/discover_index/index',
  cart: '/mall/pages/order_addcart/order_addcart',
  userCentre: '/mall/pages/user/index',
  goodsDetails: '/mall/pages/goods/goods_details/index',
  goodsSearch: '/mall/pages/goods/goods_search/index',
  goodsList: '/mall/pages/goods/goods_list/index',
  orderConfirm: '/mall/pages/goods/order_confirm/index',
  orderPayment: '/mall/pages/goods/order_payment/index',
  orderList: '/mall/pages/goods/order_list/index',
  orderDetails: '/mall/pages/goods/order_details/index',
  addressList: '/mall/pages/address/user_address_list/index',
  membership: '/mall/pages/activity/vip_paid/index',
  author: '/mall/pages/discover/discover_user/index',
  webPage: '/mall/pages/users/web_page/index',
} satisfies Record<string, PagePath>

/** `extra` is what a promotion adds: a flash sale's `status` and `datatime`, a group's `gd` and `rd`. */
export const goGoodsDetail = (id: Id, marketingType: Id = 0, extra: QueryInput = {}) =>
  navigateTo(MALL_PAGES.goodsDetails, { id, mt: marketingType, ...extra })

export const goStore = (merId: Id | undefined) => navigateTo('/mall/pages/merchant/home/index', { merId })

export const goAgreementInfo = (key: string) =>
  navigateTo('/mall/pages/goods/agreement_info/index', { from: key })

/** A user's community page; one's own without an id. */
export const goAuthor = (id?: Id) => navigateTo(MALL_PAGES.author, { id })

/** A picture note opens its details, a video note the video feed, which is told where it was opened `fromTo`. */
export const goNote = ({ id: noteId, type }: Pick<Note, 'id' | 'type'>, fromTo = '') =>
  Number(type) === NoteType.Pictures
    ? navigateTo('/mall/pages/discover/discover_details/index', { noteId })
    : navigateTo('/mall/pages/discover/discover_video/appVideo/index', {
        noteId,
        fromTo,
        sd: useMallStore().uid,
      })

/** Follows a link that the mall's designer wrote: any page of the app, a web address, or nothing. */
export async function openLink(link: string | null | undefined) {
  const address = link?.trim()
  if (address)
    await (isWebAddress(link) ? navigateTo(MALL_PAGES.webPage, { webUel: address }) : openAddress(address))
}

/** Leaves the mall for the farm's home. */
export function backHome() {
  storage.set('isShowNotice', true)
  return reLaunch(HOME_PAGE)
}

/** The back arrow of a mall page. Beneath one that was opened by its address lies the mall's home. */
export async function goBack() {
  if (backIntercepted()) return
  const [first, above] = currentPages()
  if (above) await navigateBack()
  else if (first?.route.tab) await backHome()
  else if (!(await switchTab(MALL_PAGES.home)) && currentPages()[0] === first) await navigateBack()
}

/** Leaves a finished page for that one: back to it when it is open, or else in this one's place. */
export const returnTo = (url: PagePath) =>
  currentPages().some(({ path }) => path === parseAddress(url).path) ? navigateBackTo(url) : redirectTo(url)

/** The link to share for a page. It names the user as its promoter, unless it has one already. */
export function shareLink(url: string, query?: QueryInput): string {
  const address = parseAddress(url, query)
  const sd = address.query.sd ?? String(useMallStore().uid)
  return settings.mallWebBase + formatAddress({ ...address, query: { ...address.query, sd } })
}
