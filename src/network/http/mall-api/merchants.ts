import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Category, Product } from './goods'
import type { MallPage, MallPaging } from './types'

export interface Merchant {
  id: Id
  name: string
  avatar?: string
  rectangleLogo?: string
  streetBackImage?: string
  coverImage?: string
  /** Run by the platform itself. */
  isSelf?: boolean
  typeId?: Id
  categoryId?: Id
  /** From 0 to 5. */
  starLevel?: number
  followerNum?: number
  /** The user follows the shop. */
  isCollect?: boolean
  proList?: Product[] | null
}

export interface MerchantQuery extends MallPaging {
  /** Percent-encoded by the caller: the mall decodes it a second time. */
  keywords?: string
  typeIds?: Id
  categoryIds?: Id
  isSelf?: Id
}

/** How to reach a shop's, or the platform's, customer service. */
export interface CustomerService {
  serviceType?: string
  serviceLink?: string
  servicePhone?: string
}

/** Where a shop takes goods back. */
export interface MerchantAddress {
  name: string
  phone: string
  addressDetail: string
}

/** What a shop's own pages know of it. */
export interface ShopInfo extends Merchant, CustomerService {
  backImage?: string
}

export interface MerchantDetail extends Omit<Merchant, 'id'> {
  mer_banner?: string
  intro?: string
  addressDetail?: string
  latitude?: number | string | null
  longitude?: number | string | null
  createTime?: string
  /** A JSON list of pictures. */
  qualificationPicture?: string | null
}

export const getShopInfo = (merId: Id) => mallRequest.get<ShopInfo>(apiPath`merchant/index/info/${merId}`)
export const getMerchantDetail = (merId: Id) =>
  mallRequest.get<MerchantDetail>(apiPath`merchant/detail/${merId}`)
export const getMerchantStreet = (paging: MallPaging) =>
  mallRequest.get<MallPage<Merchant>>('merchant/street', paging)
export const getShopCategories = (merId: Id) =>
  mallRequest.get<Category[]>(apiPath`merchant/product/category/cache/tree/${merId}`)
export const searchMerchants = (query: MerchantQuery) =>
  mallRequest.get<MallPage<Merchant>>('merchant/search/list', query)
export const getIndexMerchants = (count: Id) =>
  mallRequest.get<MallPage<Merchant>>(apiPath`index/merchant/list/${count}`)
/** The mall wants the commas between the ids as they are. */
export const getMerchantsByIds = (ids: Id[]) =>
  mallRequest.get<Merchant[]>(apiPath`index/merchant/listbyids/${ids.join()}`?.replaceAll('%2C', ','))
export const getMerchantService = (merId: Id) =>
  mallRequest.get<CustomerService>(apiPath`merchant/customer/service/info/${merId}`)
export const getMerchantAddress = (merId: Id) =>
  mallRequest.get<MerchantAddress>(apiPath`merchant/get/address/${merId}`)

export interface FollowedShop {
  merId: Id
  merName: string
  merAvatar?: string
  isSelf?: boolean
  collectNum?: number
}

export const getFollowedShops = (paging: MallPaging) =>
  mallRequest.get<MallPage<FollowedShop>>('collect/merchant/list', paging)
export const cancelMerchantCollect = (merId: Id) =>
  mallRequest.repeatablePost(apiPath`collect/cancel/merchant/${merId}`)
export const doToggleMerchantCollect = (followed: boolean, merId: Id) =>
  followed ? cancelMerchantCollect(merId) : mallRequest.repeatablePost(apiPath`collect/add/merchant/${merId}`)
