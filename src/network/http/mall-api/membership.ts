import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { Product } from './goods'
import type { MallPage, MallPaging, Money } from './types'

/** A plan on offer. */
export interface MembershipCard {
  id: Id
  name?: string
  /** A badge's text. */
  label?: string
  price: Money
  originalPrice?: Money
  /** Balance that comes with it; with `isFirstChargeGive`, only with the first purchase. */
  giftBalance?: Money
  isFirstChargeGive?: boolean
}

export interface MembershipBenefit {
  id?: Id
  imageUrl?: string
  /** Its name, a short line, and its description in HTML. */
  value: string
  message?: string
  expand?: string | null
}

export interface MembershipInfo {
  isPaidMember?: boolean
  isPermanentPaidMember?: boolean
  paidMemberExpirationTime?: string | null
  avatar?: string
  nickname?: string
  phone?: string
  benefitsList?: MembershipBenefit[] | null
  cardList?: MembershipCard[] | null
}

export interface MembershipPurchase {
  id?: Id
  cardName?: string
  orderNo: string
  payType: string
  payTime?: string | null
  /** 0 for ever. */
  deadlineDay?: number
  giftBalance?: Money
  price: Money
}

export const getSvipInfo = () => mallRequest.get<MembershipInfo>('member/get/svip/info')
export const getSvipBenefitsList = () => mallRequest.get<MembershipBenefit[]>('member/get/svip/benefits/list')
export const getSvipOrderRecords = () =>
  mallRequest.readingPost<MembershipPurchase[]>('member/svip/order/record')
export const getMemberProducts = (paging: MallPaging) =>
  mallRequest.get<MallPage<Product>>('product/member/list', paging)
