import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Coupon } from './coupons'
import type { Merchant } from './merchants'
import type { MallPage, MallPaging, Money } from './types'

/** The prices that goods, SKUs and cart lines have in common. */
export interface Prices {
  price?: Money
  vipPrice?: Money | null
  /** There is a price for paid members. */
  isPaidMember?: boolean
  /** Only in group buying. */
  groupPrice?: Money | null
  /** The list price, shown struck out. */
  otPrice?: Money
  /** The points that points goods cost. */
  redeemIntegral?: Money
  cost?: Money
}

export interface ProductTag {
  id?: Id
  tagName: string
}

/** Goods as lists give them. */
export interface Product extends Prices {
  id: Id
  name: string
  image?: string
  /** A `ProductTypeEnum`. */
  type?: number
  stock?: number
  sales?: number
  /** Sales that the shop adds to the real ones. */
  ficti?: number
  unitName?: string
  merId?: Id
  merName?: string
  /** A frame laid over the picture during a promotion. */
  activityStyle?: string
  /** "1" flash sale, "2" bargaining, "3" group buying. */
  activityH5?: { type: string } | null
  productTags?: { locationLeftTitle?: ProductTag[] | null; locationUnderTitle?: ProductTag[] | null } | null
}

export interface Sku extends Prices {
  id: Id
  /** The names of its options, joined by ",". */
  sku: string
  image?: string
  stock: number
  groupStock?: number
  quota?: number
  /** In kg and m³. */
  weight?: number
  volume?: number
  isDefault?: boolean
}

export interface ProductAttr {
  id: Id
  productId?: Id
  attributeName: string
  optionList: { optionName: string; image?: string }[]
  isShowImage?: boolean
}

export interface Category {
  id: Id
  name: string
  icon?: string
  childList?: Category[] | null
}

export type SortOrder = '' | 'asc' | 'desc'

export interface ProductQuery extends Partial<MallPaging> {
  /** Percent-encoded by the caller: the mall decodes it a second time. */
  keyword?: string
  /** Each of these takes one id, or several joined by ",". */
  cid?: Id
  cids?: Id
  brandId?: Id
  merId?: Id
  priceOrder?: SortOrder
  salesOrder?: SortOrder
}

export interface ProductDetailQuery {
  id: Id
  marketingType?: number
  type?: number
  groupActivityId?: Id
}

export interface ProductInfo extends Product {
  /** A JSON list of pictures. The first entry may be a video. */
  sliderImage?: string
  intro?: string
  /** HTML. */
  content?: string
  /** The form to fill in when ordering; 0 for none. */
  systemFormId?: number
  /** On the shelf. */
  isShow?: boolean
}

export interface OpenGroup {
  /** How many people it still lacks. */
  needSomeTogetherCount: number
  recordEndTime?: number | string
  orderDoneUserImages?: { groupAvatar?: string; groupRecordId: Id }[] | null
}

export interface GroupBuyActivity {
  /** People in a full group. */
  buyCount?: number
  /** What this customer may still buy; -1 for no limit of its own. */
  buyLimitCount?: number
  /** In one order, and in all; 0 for none. */
  oncQuota?: number
  allQuota?: number
  sales?: number
  latestBuyCount?: number
  /** Show the open groups. */
  showGroup?: boolean | number
  processItem?: OpenGroup[] | null
  groupBuyUserActivityDoneList?: { groupNickname: string }[] | null
}

export interface Guarantee {
  name: string
  content?: string
}

export interface ProductDetail {
  productInfo: ProductInfo
  /** The same goods, as some answers give them for an article's card. */
  storeInfo?: (Pick<Product, 'id' | 'image' | 'price' | 'otPrice'> & { storeName: string }) | null
  /** The ordinary goods behind those of a flash sale or a group. */
  masterProductId?: number | null
  merchantInfo?: Merchant | null
  userCollect?: boolean
  couponList?: Pick<Coupon, 'id' | 'minPrice' | 'money'>[] | null
  guaranteeList?: Guarantee[] | null
  groupBuyActivityResponse?: GroupBuyActivity | null
  /** A flash sale's hours, in milliseconds. */
  startTimeStamp?: number
  endTimeStamp?: number
  productAttr?: ProductAttr[] | null
  /** By their `sku`. */
  productValue?: Record<string, Sku> | null
  productValueList?: Sku[] | null
}

export interface Review {
  id: Id
  avatar?: string
  nickname?: string
  /** The reviewer's account is closed. */
  isLogoff?: boolean
  star?: number
  createTime?: string
  sku?: string
  comment?: string
  pics?: string[] | null
  merchantReplyContent?: string
}

export interface ReplyConfig {
  sumCount?: number
  goodCount?: number
  inCount?: number
  poorCount?: number
  /** The share of good reviews, from 0 to 1. */
  replyChance?: Money
  replyStar?: number
}

/** Goods that the user collected or looked at, which may since have left the shelf or been deleted. */
export interface RememberedGoods extends Pick<Product, 'name' | 'image' | 'price' | 'activityStyle'> {
  productId: Id
  isShow?: boolean
  isDel?: boolean
}

export interface BrowsingDay {
  /** "YYYY-MM-DD". */
  date: string
  list?: RememberedGoods[] | null
}

type Products = MallPage<Product>

export const getProductList = (query: ProductQuery) => mallRequest.get<Products>('product/list', query)
export const getHotProducts = (query: ProductQuery) => mallRequest.get<Products>('index/product/list', query)
export const getMerchantProducts = (query: ProductQuery) =>
  mallRequest.get<Products>('product/merchant/pro/list', query)
/** The mall wants the commas between the ids as they are. */
export const getProductsByIds = (ids: Id[]) =>
  mallRequest.get<Product[]>(apiPath`product/byids/${ids.join()}`?.replaceAll('%2C', ','))
export const getHotKeywords = () => mallRequest.get<{ title: string }[]>('index/search/keyword')
export const getProductDetail = (query: ProductDetailQuery) =>
  mallRequest.get<ProductDetail>('product/detail', query)
/** The one review that the goods page shows. */
export const getFeaturedReply = (productId: Id) =>
  mallRequest.get<{ productReply?: Review | null }>(apiPath`product/reply/detail/${productId}`)
export const getReplyConfig = (productId: Id) =>
  mallRequest.get<ReplyConfig>(apiPath`product/reply/config/${productId}`)

/** Every category, or those under one of the first level. */
export const getCategoryTree = (query?: { id: Id }) =>
  mallRequest.get<Category[]>('product/category/get/tree', query)
export const getFirstCategories = () => mallRequest.get<Category[]>('product/category/get/first')
export const getThirdCategories = (id: Id) =>
  mallRequest.get<Category[]>(apiPath`product/category/get/third/${id}`)

export const getCollectProductList = (paging: MallPaging) =>
  mallRequest.get<MallPage<RememberedGoods>>('collect/product/list', paging)
export const getPurchasedProductList = (paging: MallPaging) =>
  mallRequest.get<MallPage<RememberedGoods>>('product/purchased/list', paging)
export const getBrowsedProductList = (paging: MallPaging) =>
  mallRequest.get<MallPage<RememberedGoods>>('product/browse/list', paging)
export const getBrowsingHistory = () => mallRequest.get<BrowsingDay[]>('user/center/browse/record')
export const collectProduct = (productId: Id) =>
  mallRequest.repeatablePost('collect/add/product', { productId, category: 0 })
export const cancelCollectProduct = (body: { ids: Id | Id[] }) =>
  mallRequest.repeatablePost('collect/cancel/product', body)
