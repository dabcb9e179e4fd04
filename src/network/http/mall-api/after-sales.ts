import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { OrderLine } from './orders.types'
import type { MallPage, MallPaging, Money } from './types'

/** An order's line that a request may be made for. */
export interface OpenLine extends OrderLine {
  orderNo: string
  merName?: string
}

export interface Refund {
  refundOrderNo: string
  /** An `AfterSalesType`, a `ReturnGoodsType` and a `RefundStatus`. */
  afterSalesType: number
  returnGoodsType: number
  refundStatus: number
  applyRefundNum: number
  refundPrice: Money
  image?: string
  productName: string
  sku?: string
  price?: Money
  merId: Id
}

export interface RefundDetail
  extends Refund, Pick<OrderLine, 'productId' | 'productMarketingType' | 'payNum'> {
  orderNo: string
  createTime?: string
  /** "user" when the customer asked; otherwise the shop refunded of its own accord. */
  promoterType?: string
  /** The customer's reason, note and pictures, these joined by ",". */
  refundReasonWap?: string
  refundReasonWapExplain?: string
  refundReasonWapImg?: string | null
  /** Why the shop refused. */
  refundReason?: string
  /** Where the shop wants an express return sent. */
  receiver?: string
  receiverPhone?: string
  receiverAddressDetail?: string
  /** How the customer sent it. */
  expressName?: string
  trackingNumber?: string
  telephone?: string
}

export interface RefundRequest {
  num: number
  /** The reason, and the customer's own words. */
  text: string
  explain: string
  /** Joined by ",". */
  reasonImage: string
  orderDetailId: Id
  orderNo: string
  afterSalesType: number
  returnGoodsType: number
}

/** A return at the shop has neither carrier nor number. */
export interface ReturnShipment {
  refundOrderNo: string
  telephone: string
  trackingNumber?: string
  expressName?: string
}

export interface Carrier {
  name: string
  code?: string
}

type Search = MallPaging & { keywords: string }

export const getOpenLines = (query: Search) =>
  mallRequest.get<MallPage<OpenLine>>('refund/after/sale/apply/list', query)
export const getRefundList = (query: Search & { type: number }) =>
  mallRequest.get<MallPage<Refund>>('refund/list', query)
export const getRefundDetail = (refundOrderNo: string) =>
  mallRequest.get<RefundDetail>(apiPath`refund/detail/${refundOrderNo}`)
export const getRefundReasons = () => mallRequest.get<string[]>('refund/reason')
export const applyRefund = (body: RefundRequest) => mallRequest.post('refund/apply', body)
export const getCarriers = () => mallRequest.get<Carrier[]>('express/all')
export const returnGoods = (body: ReturnShipment) => mallRequest.post('refund/returning/goods', body)
