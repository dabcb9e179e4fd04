import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { MallUser } from './session'

export interface CentreEntry {
  name: string
  pic?: string
  url: string
}

export interface UserCentre extends MallUser {
  /** Staff of at least one shop. */
  isEmployee?: boolean
  isPromoter?: boolean
  isPaidMember?: boolean
  /** 1 while paid membership is on offer. */
  paidMemberPaidEntrance?: Id
  userRoleType?: string
  /** The picture of the user's level. */
  vipIcon?: string
  integral?: number
  couponCount?: number
  collectCount?: number
  browseNum?: number
  centerMenu?: CentreEntry[] | null
  centerBanner?: Pick<CentreEntry, 'pic' | 'url'>[] | null
}

export interface OrderCounts {
  awaitPayCount?: number
  awaitShippedCount?: number
  verificationCount?: number
  receiptCount?: number
  awaitReplyCount?: number
  refundCount?: number
}

export const getUserCenterInfo = () => mallRequest.get<UserCentre>('user/center/info')
export const getOrderCounts = () => mallRequest.get<OrderCounts>('user/center/order/num')
export const getUserIntegral = () =>
  mallRequest.get<{ integral: number }>('integral/shopping/get/user/integral')

/** Binds the account to the service provider whose invitation the user followed. */
export const bindServiceUid = ({ serviceUid }: { serviceUid: Id }) =>
  mallRequest.repeatablePost(apiPath`login/bindService?serviceUid=${serviceUid}`)
