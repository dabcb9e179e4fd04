import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { PaymentAnswer } from './checkout'
import type { MallPage, MallPaging, Money, MonthGroup } from './types'

export interface AccountFigures {
  nowMoney?: Money
  /** Recharging is open. */
  rechargeSwitch?: boolean
  /** The totals recharged and spent. */
  recharge?: Money
  monetary?: Money
}

export interface BillEntry {
  /** What was left afterwards. */
  balance: Money
  createTime: string
  /** 1 for money in. */
  type: number
  amount: Money
  remark?: string
}

export interface RechargeOffer {
  packageList?: { id: Id; price: Money; giveMoney: Money }[] | null
  noticeList?: string[] | null
}

export interface RechargeOrder {
  payChannel: string
  payType: string
  /** The package's id, or 0 with a free `price`. */
  groupDataId: Id
  price?: number
}

export const userDalance = () => mallRequest.get<AccountFigures>('user/center/my/account')
export const getUserBillList = (query: MallPaging & { type: string }) =>
  mallRequest.get<MallPage<MonthGroup<BillEntry>>>('user/center/balance/record', query)
export const getRechargePackages = () => mallRequest.get<RechargeOffer>('recharge/get/user/package')
export const createRecharge = (order: RechargeOrder) =>
  mallRequest.repeatablePost<PaymentAnswer>('recharge/user/create', order)
