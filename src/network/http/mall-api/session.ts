/*
 * Signs the user in to the mall, reads the user, and fetches the site, login, colour and payment
 * settings and the trees that shops are sorted by. `ssoLogin` answers a `MallSignIn`, which is a
 * `MallUser` with a token, so its result fits wherever a user is expected; `getUserInfo` reads the
 * user without signing in again.
 */
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { GiftCoupon } from './coupons'

export interface MallUser {
  id?: Id
  avatar?: string
  nickname?: string
  phone?: string
  realName?: string
  sex?: number | null
  birthday?: string | null
  province?: string
  city?: string
  /** The user's service provider. */
  serviceUid?: Id | null
  /** 1 for a service provider, 0 for anyone else. */
  roleType?: Id | null
  rechargeSwitch?: boolean
}

export interface MallSignIn extends MallUser {
  token: string
  isNew?: boolean
  newPeopleCouponList?: GiftCoupon[] | null
}

export interface GlobalConfig {
  siteName?: string
  paidMemberPriceDisplay?: string
  userIsPaidMember?: boolean
  authorizeInfo?: string
  changeColorConfig?: string
  copyrightCompanyImage?: string
  frontDomain?: string
  imageDomain?: string
}

export interface LoginConfig {
  wechatBrowserVisit?: string
  routinePhoneVerification?: string
  mobileLoginLogo?: string
}

export interface PayConfig {
  payWechatOpen?: boolean
  yuePayStatus?: boolean
  aliPayStatus?: boolean
  transferAccountPayOpen?: boolean
  /**
   * May arrive as text, so convert it before comparing: as strings, "9" counts as more than "10".
   */
  userBalance?: number | string
  transferAccount?: string
  transferAccountBank?: string
  transferAccountName?: string
  transferAccountRemark?: string
}

/**
 * One shape serves both categories and types, which is why `handlingFee` and `info` are optional.
 * It nests to any depth, and a node without children may have null or no `childList`.
 */
export interface MerchantTreeNode {
  id: Id
  name: string
  /** Of a category: the platform's share. */
  handlingFee?: number
  /** Of a type: the papers that such a shop has to show. */
  info?: string
  childList?: MerchantTreeNode[] | null
}

/** The session id in the header says who signs in. */
export const ssoLogin = () => mallRequest.readingPost<MallSignIn>('login/sso-login')
/**
 * Takes no token as an argument: the one checked is whatever the client sends along.
 */
export const checkMallTokenExists = () => mallRequest.readingPost<boolean>('login/token/is/exist')
export const getUserInfo = () => mallRequest.get<MallUser>('user/info')
export const bindPromoter = (spreadId: Id) =>
  mallRequest.repeatablePost(apiPath`retail/store/binding/user/${spreadId}`)

export const getGlobalConfig = () => mallRequest.get<GlobalConfig>('index/global/config/info')
export const getLoginConfig = () => mallRequest.get<LoginConfig>('login/config')
/**
 * The answer wraps the setting in an object, so callers read `value` from it.
 */
export const getThemeColorConfig = () => mallRequest.get<{ value: Id }>('index/color/config')
export const getPayConfig = () => mallRequest.get<PayConfig>('pay/get/config')
export const getMerchantCategories = () => mallRequest.get<MerchantTreeNode[]>('merchant/all/category/list')
export const getMerchantTypes = () => mallRequest.get<MerchantTreeNode[]>('merchant/all/type/list')
