import type { PaymentAnswer } from '@/network/http/mall-api/checkout'
import { refuse } from '../../core/handlers'
import { defineState, type World } from '../../core/world'

interface ProviderPayment {
  orderNo: string
  payType: 'weixin' | 'alipay'
  /** What the mall does once the provider reports the money. */
  settle: () => void
  isPaid?: boolean
}

/** The payments handed to WeChat or Alipay, by the ticket that the phone takes to the provider. */
const providerPayments = defineState(() => new Map<string, ProviderPayment>())

/** The answer that sends the phone to the provider, for an order, a membership or anything else. */
export function beginProviderPayment(world: World, payment: ProviderPayment): PaymentAnswer {
  const { orderNo, payType } = payment
  const ticket = `${payType}${world.nextId()}`
  providerPayments(world).set(ticket, payment)
  if (payType === 'alipay')
    return { orderNo, payType, alipayRequest: `out_trade_no=${orderNo}&ticket=${ticket}` }
  const signed = { appId: 'wx-sandbox', partnerid: '1900000109', nonceStr: 'sandbox', paySign: 'sandbox' }
  return {
    orderNo,
    payType,
    jsConfig: { ...signed, packages: ticket, timeStamp: String(Math.floor(Date.now() / 1000)) },
  }
}

export function settleProviderPayment(world: World, ticket = '') {
  const payment = providerPayments(world).get(ticket) ?? refuse('支付单不存在')
  if (!payment.isPaid) payment.settle()
  payment.isPaid = true
}

export const providerHasPaid = (world: World, payType: ProviderPayment['payType'], orderNo: unknown) =>
  [...providerPayments(world).values()].some(
    (payment) => payment.isPaid && payment.payType === payType && payment.orderNo === orderNo,
  )
