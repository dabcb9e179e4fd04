// What a service provider earns from the companies that he has invited.
import type { Id } from '@/common/values'
import { apiPath } from '../api-path'
import { mallRequest } from '../mall-client'
import type { RechargeOffer } from './balance'
import type { Settlement, SettlementConfig, WithdrawalRequest } from './distribution'
import type { MallPage, MallPaging, Money } from './types'

export interface ProviderConfig {
  /** What a provider does for his customers. */
  duty?: string
  serverExtractRule?: string
}

/**
 * Every amount is optional, so a reader needs a fallback for one that the answer leaves out.
 */
export interface CommissionSummary {
  availableBalance?: Money
  frozenAmount?: Money
  /** In withdrawals that are still being reviewed. */
  closeAuditPrice?: Money
  settledCommissionPrice?: Money
  totalBalance?: Money
}

/** The companies invited, and their pigs. */
export interface Achievement {
  total?: number
  totalPig?: number
}

/**
 * Extends the counts, so that one answer gives both the standing and the figures to show beside
 * it.
 */
export interface Standing extends Achievement {
  /** 0 below the thresholds, 1 may apply; any other is a provider. */
  type?: Id | null
  /** What is still missing. */
  message?: string
}

export interface ProviderDetail {
  nickname?: string
  realName?: string
  phone?: string
  companyName?: string
}

export interface InvitedCompany {
  companyName?: string
  pigFarmName?: string
  pigNumber?: number
  phone?: string
  registerTime?: string
}

/**
 * Both filters have to be present, with null for one that is not set, whereas `CommissionFilter`
 * lets unused keys be left out.
 */
export interface InvitationQuery {
  pageNum: number
  pageSize: number
  companyName: Id | null
  phone: Id | null
}

export interface Invitations extends MallPage<InvitedCompany> {
  /** `isServer` says that the user may apply. */
  ext?: (Achievement & { isServer?: boolean }) | null
}

export interface ProviderCommission {
  id: Id
  /**
   * The commission itself; `orderTotalPrice` is the total of the order behind it.
   */
  price: Money
  /** 1 and 2 frozen, 3 paid. */
  status: number
  /** The order's number. */
  linkNo?: string
  phone?: string
  orderTotalPrice?: Money
  orderCreateTime?: string
  orderStatus?: number
  frozenReason?: string
}

/**
 * Each key may be left out on its own: `{ status: 3 }` asks for the paid commissions and leaves
 * the order's state, number and phone open.
 */
export type CommissionFilter = Partial<Record<'status' | 'orderStatus' | 'linkNo' | 'phone', Id>>
export type SettlementFilter = Partial<Record<'auditStatus' | 'accountStatus', Id>>

export interface BankCardForm {
  realName: string
  bankName?: string
  cardNumber: string
  idCard: string
}

/**
 * The id tells an edit which stored card to change; a new card has none yet, so adding takes the
 * bare form.
 */
export interface BankCard extends BankCardForm {
  id: Id
}

export const getProviderConfig = () => mallRequest.get<ProviderConfig>('server/config/get')
export const getCommissionSummary = () => mallRequest.get<CommissionSummary>('server/brokerage/summary')
export const getStanding = () => mallRequest.get<Standing>('server/user/type')
export const getOwnProvider = () => mallRequest.get<ProviderDetail>('server/user/detail')
/**
 * A read that sends its query as a post body. Besides the page of companies, the answer's `ext`
 * brings the totals and whether the user may apply.
 */
export const getInvitations = (query: InvitationQuery) =>
  mallRequest.readingPost<Invitations>('user/center/invite/detail', query)
/** The mall takes this body, although nothing is paged. */
export const applyToBeProvider = () =>
  mallRequest.post('user/apply/service/provider', { pageNum: 1, pageSize: 10 })

/**
 * Paging and filters are merged into one flat query object, not nested.
 */
export const getProviderCommissions = (query: MallPaging & CommissionFilter) =>
  mallRequest.get<MallPage<ProviderCommission>>('server/brokerage/record', query)
export const getProviderSettlements = (query: MallPaging & SettlementFilter) =>
  mallRequest.get<MallPage<Settlement>>('server/user/closing/record', query)
/**
 * Answers in the shape of a recharge offer, which the balance module declares, so a change to that
 * type reaches this call too.
 */
export const getProviderNotices = () => mallRequest.get<RechargeOffer>('server/get/user/package')
/**
 * Moves money, so it uses plain `post`: an amount of 50 sent twice could be moved twice. The
 * amount has to be a number here.
 */
export const providerBrokerageToBalance = (body: { price: number }) =>
  mallRequest.post('server/brokerage/to/yue', body)
export const getProviderClosingConfig = () => mallRequest.get<SettlementConfig>('server/user/closing/config')
/**
 * Shares its body type with the distribution module's withdrawals, so both have to agree on any
 * new field.
 */
export const applyProviderWithdrawal = (body: WithdrawalRequest) =>
  mallRequest.post('server/user/closing/apply', body)

export const getBankListApi = () => mallRequest.get<BankCard[]>('user/bank/card/info')
export const addBankApi = (card: BankCardForm) => mallRequest.post('user/bank/card/add', card)
/**
 * Repeating an edit with the same id and values leaves the same card, whereas repeating
 * `addBankApi` could store a second one; hence the different post methods.
 */
export const editBankApi = (card: BankCard) => mallRequest.repeatablePost('user/bank/card/edit', card)
/**
 * A `get` that changes data, so it must not be called ahead of need, as a prefetch would.
 */
export const deleteBankApi = (id: Id) => mallRequest.get(apiPath`user/bank/card/delete/${id}`)
