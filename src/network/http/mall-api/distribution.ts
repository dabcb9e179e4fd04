// What a promoter earns from the customers who followed his links.
import type { Id } from '@/common/values'
import { mallRequest } from '../mall-client'
import type { MallPage, MallPaging, Money, MonthGroup } from './types'

/**
 * Each amount may be missing, so a caller needs a fallback before showing or adding them.
 */
export interface Promotion {
  /** The commission at hand, the frozen one, and what has been withdrawn. */
  brokeragePrice?: Money
  freezePrice?: Money
  settledCommissionPrice?: Money
}

export interface SettlementConfig {
  bankList?: string[] | null
  /** What may be withdrawn now. */
  brokerage?: Money | null
  minPrice?: Money | null
  freezeDay?: number
  freezeBrokerage?: Money
}

/**
 * `type` decides which other fields exist: checking it for "bank" gives access to `bankCardNo`,
 * while the other two require a `paymentCode`.
 */
export type Payee =
  | { type: 'bank'; cardholder: string; bankCardNo: string; bankName?: string; idCard?: string }
  | { type: 'wechat'; realName: string; wechatNo: string; paymentCode: string }
  | { type: 'alipay'; realName: string; alipayAccount: string; paymentCode: string }

/**
 * The amount is added to whichever payee is chosen, so an "alipay" request holds `realName`,
 * `alipayAccount`, `paymentCode` and `closingPrice`.
 */
export type WithdrawalRequest = Payee & { closingPrice: Money }

/**
 * Compare it with the `auditStatus` of a `Settlement`, not with its `accountStatus`.
 */
export const SETTLEMENT_REFUSED = 2

export interface Settlement {
  closingPrice: Money
  createTime: string
  /** The commission that was left. */
  balance?: Money
  /**
   * Taken from `Payee`, so a payee type added there is accepted here as well.
   */
  closingType?: Payee['type']
  bankCardNo?: string
  /** 0 pending, 1 approved, 2 refused. */
  auditStatus: number
  /** 0 until the money has been sent. */
  accountStatus: number
  refusalReason?: string
}

export interface CommissionEntry {
  title: string
  updateTime: string
  /** 1 for money in. */
  type: number
  price: Money
}

interface Person {
  avatar?: string
  nickname?: string
}

export interface TeamCounts {
  count?: number
  firstSpreadNum?: number
  secondSpreadNum?: number
}

export interface TeamMember extends Person {
  /** When he joined. */
  time?: string
  childCount?: number
  orderCount?: number
  amountCount?: Money
}

export interface TeamQuery {
  /**
   * Plain text as typed: `getTeam` percent-encodes it, turning a space into "%20", so a caller
   * must not encode it first.
   */
  keyword: string
  /** 0 for those brought in directly, 1 for those whom they brought in. */
  grade: number
  /**
   * "numberCount" is no field of `TeamMember`, so a sort key can't be used to look up a member's
   * figure.
   */
  sortKey: '' | 'childCount' | 'numberCount' | 'orderCount'
  isAsc: '' | 'ASC' | 'DESC'
}

export interface PromotedMonth {
  /** The month. */
  time: string
  count?: number
  /**
   * The parentheses make each entry one order together with its customer's avatar and nickname.
   */
  child?: (Person & { amount: Money; orderNo: string; time: string })[] | null
}

/**
 * Both rankings answer with this shape, and either figure may be missing.
 */
export interface RankEntry extends Person {
  id?: Id
  spreadCount?: number
  brokeragePrice?: Money
}

export interface RankQuery {
  type: 'week' | 'month'
}

export const getMyPromotion = () => mallRequest.get<Promotion>('user/center/my/promotion')
export const getPosterBanner = () => mallRequest.get<{ pic: string }[]>('retail/store/user/poster/banner')
/**
 * Plain `post`, like the withdrawal below: `repeatablePost` would mark a transfer of money as one
 * that may be sent again.
 */
export const brokerageToBalance = (body: { price: number }) =>
  mallRequest.post('retail/store/brokerage/to/yue', body)
export const getPromoterClosingConfig = () =>
  mallRequest.get<SettlementConfig>('retail/store/user/closing/config')
export const applyPromoterWithdrawal = (body: WithdrawalRequest) =>
  mallRequest.post('retail/store/user/closing/apply', body)
/**
 * The page's items are month groups, so a caller goes through two levels to reach a single
 * settlement.
 */
export const getPromoterSettlements = (query: MallPaging) =>
  mallRequest.get<MallPage<MonthGroup<Settlement>>>('retail/store/user/closing/record', query)
export const getPromoterCommissions = (query: MallPaging) =>
  mallRequest.get<MallPage<MonthGroup<CommissionEntry>>>('retail/store/brokerage/record', query)

export const getTeamCounts = () => mallRequest.get<TeamCounts>('retail/store/spread/people/team/num')
/** The mall decodes the keyword twice. */
export const getTeam = (query: MallPaging & TeamQuery) =>
  mallRequest.get<TeamMember[]>('retail/store/spread/people/list', {
    ...query,
    keyword: encodeURIComponent(query.keyword),
  })
/**
 * Takes no paging from the caller: it asks for page 1 with a limit of 20, and the answer is a bare
 * list of months.
 */
export const getPromotedOrders = () =>
  mallRequest.get<PromotedMonth[]>('retail/store/spread/order/list', { page: 1, limit: 20 })
export const getPromoterRank = (query: RankQuery) =>
  mallRequest.get<RankEntry[]>('retail/store/spread/people/rank', query)
export const getBrokerageRank = (query: RankQuery) =>
  mallRequest.get<RankEntry[]>('retail/store/brokerage/rank', query)
