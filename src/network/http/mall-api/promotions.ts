import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Product } from './goods'
import type { MallPage, MallPaging, Money } from './types'

export interface SeckillProduct extends Product {
  seckillPrice?: Money
  isSelf?: boolean
  /** The share that is sold, such as "35%". */
  payRange?: string
}

export interface SeckillSlot {
  /** A `SaleStatus`. */
  status: number
  date: string
  startTime: string
  endTime: string
  /** In milliseconds. */
  startTimeStamp: number
  endTimeStamp: number
}

export interface GroupBuyItem {
  /** People in a full group. */
  buyCount?: number
  stock?: number
  /** Pieces bought so far. */
  latestBuyCount?: number
  groupBuyActivityProductResponse?: {
    productId?: Id
    productName?: string
    image?: string
    groupBuyActivitySkuResponses?:
      | { productId: Id; groupActivityId: Id; activePrice?: Money; attrValue?: { price?: Money }[] | null }[]
      | null
  } | null
}

export interface GroupBuyShowcase {
  items?: GroupBuyItem[] | null
  /** Of buyers whose groups succeeded. */
  orderDoneUserImages?: string[] | null
  totalAllOrderDone?: number
}

export interface GroupBuyGoods {
  productId: Id
  groupActivityId: Id
  productName?: string
  imageUrl?: string
  /** People in a full group. */
  buyCount?: number
  latestBuyCount?: number
  activePrice?: Money
  price?: Money
  /** What is left of the activity's stock. */
  quota?: number
}

export interface GroupRecord {
  groupActivityId: Id
  productId: Id
  groupRecordId: Id
  /** A `GroupStatus`. */
  recordStatus: number
  /** 1 when virtual members take the empty places. */
  fictiStatus?: number
  /** For the reader of a link: 1 may invite, 0 may join. */
  canBuyFlag?: number
  /** People needed, and people so far. */
  buyingCountNum: number
  yetBuyingNum: number
  latestBuyCount?: number
  activePrice?: Money
  endTime?: string
}

/** A place in a group. An empty one has no id, or 0. */
export interface GroupPlace {
  id?: Id
  groupAvatar?: string
  groupNickname?: string
  isLeader?: boolean | number
}

export interface GroupBuyShare {
  orderNo?: string
  recordForShare?: GroupRecord | null
  productDetailResponse?: { productInfo?: Pick<Product, 'name' | 'image' | 'price'> | null } | null
  groupBuyUserList?: GroupPlace[] | null
  /** The leaders of groups that succeeded lately. */
  groupBuyUserActivityDoneList?: GroupPlace[] | null
}

export interface PointsInterval {
  id: Id
  /** Such as "0-500". */
  value: string
}

export interface LiveRoom {
  roomId: Id
  roomName?: string
  anchorName?: string
  shareImgLocal?: string
  liveStatus: number
  liveReplay?: boolean | number | string | null
  startTime?: string
  /** A JSON list of goods, each with its `coverImg` and `price`. */
  goodsJson?: string | null
}

type SlotHours = Pick<SeckillSlot, 'date' | 'startTime' | 'endTime'>

export const getGroupBuyShowcase = (count: number, merId?: Id) =>
  mallRequest.get<GroupBuyShowcase>(
    merId
      ? apiPath`groupbuy/activity/merchant/${merId}/page/${count}`
      : apiPath`groupbuy/activity/list/${count}`,
  )
export const getGroupBuyProductList = (query: MallPaging & { merId?: Id; showgroup?: 1 }) =>
  mallRequest.get<GroupBuyGoods[]>('groupbuy/sku/product/list', query)
export const getMerchantGroupBuyPage = (query: MallPaging & { merId: Id }) =>
  mallRequest.get<MallPage<GroupBuyGoods>>('groupbuy/sku/merchant/product/page', query)
export const getGroupOfOrder = (orderNo: string) =>
  mallRequest.get<GroupBuyShare>(apiPath`groupbuy/sku/order/share/${orderNo}`)
export const getSharedGroup = (activityId: Id, productId: Id, recordId: Id) =>
  mallRequest.get<GroupBuyShare>(apiPath`groupbuy/sku/order/readshare/${activityId}/${productId}/${recordId}`)

export const getSeckillIndex = () => mallRequest.get<SeckillProduct[]>('index/seckill/info')
export const getSeckillStyle = () => mallRequest.get<Id>('seckill/get/style')
export const getSeckillTimeInfo = (query?: { merId: Id }) =>
  mallRequest.get<SeckillSlot[]>('seckill/activity/time/info', query)
export const getSeckillProductList = (query: MallPaging & Partial<SlotHours>) =>
  mallRequest.get<MallPage<SeckillProduct>>('seckill/product/list', query)
export const getMerchantSeckillProductPage = (query: MallPaging & { merId: Id } & Partial<SlotHours>) =>
  mallRequest.get<MallPage<SeckillProduct>>('seckill/merchant/product/page', query)

export const getHotPointsProductPage = (paging: MallPaging) =>
  mallRequest.get<MallPage<Product>>('integral/shopping/product/hot/page', paging)
export const getPointsIntervals = () =>
  mallRequest.get<PointsInterval[]>('integral/shopping/get/integral/interval')
/** Interval 0 holds them all. */
export const getPointsProductPage = (query: MallPaging & { intervalId: Id }) =>
  mallRequest.get<MallPage<Product>>('integral/shopping/interval/product/page', query)
export const getLiveRooms = (paging: MallPaging) =>
  mallRequest.get<MallPage<LiveRoom>>('wechat/liveroom', paging)
