/*
 * Lists the order lines that still wait for a review, posts a review and reads a product's
 * reviews. A review belongs to one line, not to the whole order, so `ReviewForm` names both the
 * order and the line in it.
 */
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Review } from './goods'
import type { OrderLine } from './orders.types'
import type { MallPage, MallPaging } from './types'

export interface UnreviewedLine extends OrderLine {
  orderNo: string
  merId: Id
  merName: string
}

export interface ReviewForm {
  comment: string
  /** From 1 to 5; empty when the goods were not rated. */
  star: number | ''
  pics: string[]
  orderDetailId: number
  orderNo: string
}

export const getUnreviewedLines = (paging: MallPaging) =>
  mallRequest.get<MallPage<UnreviewedLine>>('order/reply/list', paging)
/**
 * Goes out by plain `post`, unlike the order actions, which use `repeatablePost`.
 */
export const postReview = (body: ReviewForm) => mallRequest.post('order/reply/product', body)
/** `type` is 0 for all, then 1 good, 2 middling and 3 poor. */
export const getReviews = (productId: Id, query: MallPaging & { type: number }) =>
  mallRequest.get<MallPage<Review>>(apiPath`product/reply/list/${productId}`, query)
