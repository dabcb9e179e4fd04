/*
 * Holds the checks and texts shared by the withdrawal pages and the card editor. Each check
 * returns the text for the first problem it meets, or undefined when there is none, so callers can
 * chain them with `??` and toast the result.
 */
import { hasValue } from '@/common/values'
import type { Payee, SettlementConfig } from '@/network/http/mall-api/distribution'
import type { BankCardForm } from '@/network/http/mall-api/service-provider'
import type { Money } from '@/network/http/mall-api/types'
import type { Family } from '../commission'

const AMOUNT_TEXTS: Record<Family, { missing: string; malformed: string; below: string; above?: string }> = {
  provider: {
    missing: '请填写提现金额',
    malformed: '提现金额只允许输入两位小数',
    below: '提现金额不能低于',
    above: '提现金额不能大于当前可提现金额',
  },
  promoter: { missing: '请填写结算金额', malformed: '结算金额保留2位小数', below: '结算金额不能低于' },
}

/** A limit that is not known is left to the mall, and so is a promoter's upper one. */
export function amountProblem(family: Family, amount: Money, { minPrice, brokerage }: SettlementConfig) {
  const texts = AMOUNT_TEXTS[family]
  // Compared strictly, so that a 0 is not missing but goes on to the minimum.
  if (amount === '') return texts.missing
  // This must come before the comparisons, as it leaves only texts that `Number` can read. '12',
  // '12.' and '12.34' pass; '.5', '-1', '1e2' and '12.345' do not.
  if (!/^\d+(\.\d{0,2})?$/.test(String(amount))) return texts.malformed
  if (hasValue(minPrice) && Number(amount) < Number(minPrice)) return texts.below + minPrice
  // With 99.50 available, 100 is refused for a provider. For a promoter `above` is not set, so the
  // result is undefined.
  if (hasValue(brokerage) && Number(amount) > Number(brokerage)) return texts.above
}

/** An input that cut off the rest, as of an e-mail address, would have the money sent to somebody else's account. */
const LONGEST_ACCOUNT = 20

/**
 * For wallets the order is account, its length, name, collection code. A bank card needs only
 * holder and number, and has no length limit here.
 */
export function payeeProblem(payee: Payee) {
  if (payee.type === 'bank') {
    if (!payee.cardholder) return '请填写持卡人姓名'
    return payee.bankCardNo ? undefined : '请填写卡号'
  }
  if (payee.type === 'wechat' && !payee.wechatNo) return '请填写微信号'
  if (payee.type === 'alipay' && !payee.alipayAccount) return '请填写支付宝账号'
  if (payee.type === 'wechat' && payee.wechatNo.length > LONGEST_ACCOUNT) return '微信号不能超过20位'
  if (payee.type === 'alipay' && payee.alipayAccount.length > LONGEST_ACCOUNT)
    return '支付宝账号不能超过20位，可填写绑定的手机号'
  if (!payee.realName) return '请填写真实姓名'
  if (!payee.paymentCode) return payee.type === 'wechat' ? '请填写微信收款码' : '请填写支付宝收款码'
}

export function cardProblem({ realName, cardNumber, idCard }: BankCardForm) {
  if (!realName) return '请输入真实姓名'
  if (!cardNumber) return '请填写卡号'
  if (!idCard) return '请填写身份证号'
}

/**
 * Shows just the last four digits: a number ending in 5678 at a bank named A gives 'A(5678)'.
 */
export const cardText = ({ bankName, cardNumber }: BankCardForm) =>
  `${bankName ?? ''}(${String(cardNumber).slice(-4)})`

/**
 * An unknown period reads as 0 days.
 */
export const freezeText = ({ freezeDay }: SettlementConfig) =>
  `每笔佣金的冻结期为${freezeDay ?? 0}天，到期后可提现`
