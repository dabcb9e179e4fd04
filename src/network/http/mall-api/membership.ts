import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { Money } from './types'

interface MembershipCard {
  id: Id
  price: Money
}

interface MembershipInfo {
  cardList?: MembershipCard[] | null
}

interface MembershipPurchase {
  orderNo: string
  payType: string
  payTime?: string | null
  price: Money
}

export const getSvipInfo = () => mallRequest.get<MembershipInfo>('member/get/svip/info')
export const getSvipOrderRecords = () => mallRequest.post<MembershipPurchase[]>('member/svip/order/record')
