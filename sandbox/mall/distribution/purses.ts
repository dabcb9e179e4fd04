// The commission that an account has earned as a service provider, and apart from it as a promoter.
import { decimal } from '@/common/money'
import type {
  CommissionEntry,
  Settlement,
  SettlementConfig,
  WithdrawalRequest,
} from '@/network/http/mall-api/distribution'
import type { Account } from '../../accounts/directory'
import { refuse } from '../../core/handlers'
import { cycle, daysAgo, now, times } from '../../core/helpers'
import { defineState, type World } from '../../core/world'
import { changeBalance } from '../account/balance'

/**
 * Part of the purse's key, so one account has two purses that never mix.
 */
type Family = 'provider' | 'promoter'

interface Purse {
  accountId: number
  /**
   * Amounts are plain numbers here and become two-decimal strings only in answers and records.
   */
  available: number
  frozen: number
  /** Both with the newest first. */
  settlements: Settlement[]
  entries: CommissionEntry[]
}

const MIN_PRICE = 10
const BANKS = ['中国农业银行', '中国工商银行', '中国建设银行', '中国邮政储蓄银行', '农村信用社']

const purses = defineState(() => new Map<string, Purse>())

/**
 * Indexes 1, 6 and 11 are refused and the others approved, of which the newest still has
 * accountStatus 0. The card number is the one that providerOf gives to `demo`.
 */
const pastSettlement = (index: number): Settlement => ({
  closingPrice: cycle(['200.00', '150.00', '300.00'], index),
  balance: cycle(['860.00', '512.40', '338.00'], index),
  createTime: `${daysAgo(6 + 9 * index)} 16:${10 + index}:20`,
  closingType: 'bank',
  bankCardNo: '6228480000000004417',
  ...(index % 5 === 1
    ? { auditStatus: 2, accountStatus: 0, refusalReason: '持卡人姓名与卡号不符' }
    : { auditStatus: 1, accountStatus: index ? 1 : 0 }),
})

export function purseOf(world: World, { id, loginName }: Account, family: Family): Purse {
  const key = `${family} ${id}`
  // The opening sums and the sample records are made on first use and then stored, because
  // withdrawals change this very object.
  const purse = purses(world).get(key) ?? {
    accountId: id,
    ...(family === 'provider' ? { available: 1280.5, frozen: 216 } : { available: 368.2, frozen: 45.6 }),
    settlements: times(loginName === 'demo' ? 12 : 0, pastSettlement),
    entries: times(24, (index) => ({
      title: '获得推广佣金',
      type: 1,
      price: cycle(['18.60', '42.00', '9.25'], index),
      updateTime: `${daysAgo(1 + 3 * index)} 11:${12 + index}:40`,
    })),
  }
  purses(world).set(key, purse)
  return purse
}

/** Of the withdrawals in that state of review. */
export const withdrawn = ({ settlements }: Purse, state: number) =>
  settlements
    .filter(({ auditStatus }) => auditStatus === state)
    .reduce((sum, { closingPrice }) => sum.plus(closingPrice), decimal(0))
    .toFixed(2)

export const closingConfig = ({ available, frozen }: Purse): SettlementConfig => ({
  bankList: BANKS,
  brokerage: available.toFixed(2),
  freezeBrokerage: frozen.toFixed(2),
  minPrice: MIN_PRICE,
  freezeDay: 7,
})

/**
 * Checks everything before it changes anything, so a refused amount leaves both the purse and its
 * entries as they were.
 */
function takeOut(purse: Purse, amount: number, title: string) {
  // Written as a negation so that NaN is refused too; `amount <= 0` would let it through.
  if (!(amount > 0)) refuse('金额必须大于0')
  if (amount > purse.available) refuse('佣金不足')
  // Decimal arithmetic avoids binary remainders such as 0.3 - 0.1 giving 0.19999999999999998.
  purse.available = decimal(purse.available).minus(amount).toNumber()
  purse.entries.unshift({ title, type: 2, price: amount.toFixed(2), updateTime: now() })
}

export function withdraw(world: World, purse: Purse, request: WithdrawalRequest) {
  const amount = Number(request.closingPrice)
  // An unreadable price becomes NaN, which passes this comparison and is stopped in takeOut.
  if (amount < MIN_PRICE) refuse(`最低提现金额${MIN_PRICE}元`)
  takeOut(purse, amount, '佣金提现')
  // Built after takeOut, so balance is what remains: 1280.50 less 100 records 1180.50.
  const settlement: Settlement = {
    closingPrice: amount.toFixed(2),
    balance: purse.available.toFixed(2),
    closingType: request.type,
    bankCardNo: request.type === 'bank' ? request.bankCardNo : undefined,
    createTime: now(),
    auditStatus: 0,
    accountStatus: 0,
  }
  purse.settlements.unshift(settlement)
  // Changes the same object that the list holds, so the sum moves from review state 0 to 1 in
  // withdrawn.
  if (world.lively) world.after(20_000, () => Object.assign(settlement, { auditStatus: 1, accountStatus: 1 }))
}

export function moveToBalance(world: World, purse: Purse, amount: number) {
  // Must come first, so that a refusal keeps the money from reaching the balance. MIN_PRICE does
  // not apply here: 5 can be transferred but not withdrawn.
  takeOut(purse, amount, '佣金转入余额')
  changeBalance(world, purse.accountId, amount, '佣金转入余额')
}
