import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Product } from './goods'
import type { MallPage, MallPaging, Money } from './types'

export interface SeckillProduct extends Product {
  seckillPrice?: Money
}

export interface SeckillSlot {
  /** 0 ended, 1 under way, 2 and 3 still to come. */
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

export const getGroupBuyShowcase = (count: number, merId?: Id) =>
  mallRequest.get<GroupBuyShowcase>(
    merId
      ? apiPath`groupbuy/activity/merchant/${merId}/page/${count}`
      : apiPath`groupbuy/activity/list/${count}`,
  )
export const getGroupBuyProductList = (query: MallPaging & { merId?: Id }) =>
  mallRequest.get('groupbuy/sku/product/list', query)

export const getSeckillIndex = () => mallRequest.get<SeckillProduct[]>('index/seckill/info')
export const getSeckillStyle = () => mallRequest.get<Id>('seckill/get/style')
export const getSeckillTimeInfo = (query?: { merId: Id }) =>
  mallRequest.get<SeckillSlot[]>('seckill/activity/time/info', query)
export const getMerchantSeckillProductPage = (
  query: MallPaging & { merId: Id } & Partial<Pick<SeckillSlot, 'date' | 'startTime' | 'endTime'>>,
) => mallRequest.get<MallPage<SeckillProduct>>('seckill/merchant/product/page', query)

export const getHotPointsProductPage = (paging: MallPaging) =>
  mallRequest.get<MallPage<Product>>('integral/shopping/product/hot/page', paging)
export const getSvipBenefitsList = () => mallRequest.get('member/get/svip/benefits/list')
export const getLiveRooms = (paging: MallPaging) => mallRequest.get('wechat/liveroom', paging)
