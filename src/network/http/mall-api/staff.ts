// The shops that a user works for. The client sends the staff token with all but the first two calls.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { Money } from './types'

export interface StaffPost {
  merId: Id
  /** `StaffRole`s, joined by ",". */
  role?: string
  currentMerchant?: { name: string; avatar?: string } | null
  /** The staff member's own. */
  name?: string
  avatar?: string
  phone?: string
}

export interface ShopFigures {
  sales?: Money
  yesterdaySales?: Money
  orderNum?: number
  yesterdayOrderNum?: number
  followNum?: number
}

export interface ShopBacklog {
  notShippingOrderNum?: number
  awaitVerificationOrderNum?: number
  refundingOrderNum?: number
}

export const getStaffPosts = () => mallRequest.get<StaffPost[]>('employee/merchant/belong/List')
type Activation = string | { electrPrintingSwitch?: Id }

/** Answers the staff token for that shop: a text, or a record that is the token as a whole. */
export const activateEmployeeMerchant = (merId: Id) =>
  mallRequest.get<Activation>(apiPath`employee/merchant/active/${merId}`)
export const staffTokenOf = (answer: Activation) =>
  typeof answer === 'string' ? answer : JSON.stringify(answer)

export const getShopFigures = () => mallRequest.get<ShopFigures>('employee/statistics/home/index')
export const getShopBacklog = () => mallRequest.get<ShopBacklog>('employee/statistics/home/operating/data')
