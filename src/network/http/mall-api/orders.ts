/*
 * Lists and reads a buyer's orders and changes their state. Reads go out by `get`, changes by
 * `repeatablePost`. Tracking is asked for by a parcel's id and a revocation by the refund's own
 * number; the other calls on a single order take its `orderNo`.
 */
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Order, OrderParcels, OrderRow, Tracking } from './orders.types'
import type { MallPage, MallPaging } from './types'

export interface OrderFilter {
  /** An `OrderStatus`; -1 for all. */
  status: number
  keywords: string
  /** 1 lists only the orders of points goods. */
  secondType: number
}

/**
 * A row carries its goods directly in `orderInfoList`, while the detail below splits them by shop
 * in `merchantOrderList`.
 */
export const getOrderList = (query: MallPaging & OrderFilter) =>
  mallRequest.get<MallPage<OrderRow>>('order/list', query)
export const getOrderDetail = (orderNo: string) => mallRequest.get<Order>(apiPath`order/detail/${orderNo}`)
export const cancelOrder = (orderNo: string) => mallRequest.repeatablePost(apiPath`order/cancel/${orderNo}`)
export const deleteOrder = (orderNo: string) => mallRequest.repeatablePost(apiPath`order/delete/${orderNo}`)
export const confirmOrderReceipt = (orderNo: string) =>
  mallRequest.repeatablePost(apiPath`order/take/delivery/${orderNo}`)
export const getOrderInvoiceList = (orderNo: string) =>
  mallRequest.get<OrderParcels>(apiPath`order/${orderNo}/invoice/list`)
export const getOrderLogistics = (parcelId: Id) =>
  mallRequest.get<Tracking>(apiPath`order/logistics/${parcelId}`)
export const revokeRefundOrder = (refundOrderNo: string) =>
  mallRequest.repeatablePost(apiPath`refund/revoke/${refundOrderNo}`)
