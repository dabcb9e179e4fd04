import { errorText } from '@/common/values'
import type { PaymentAnswer } from '@/network/http/mall-api/checkout'
import { answerOf, payments } from '@/platform'

/** A report comes with the buyer's return to the app, or it never comes. */
const REPORT_DELAY_MS = 3000

/** The buyer is back from the provider's app, which has not said how the payment went. Only the mall knows. */
export class UntoldPayment extends Error {}

/** Why the provider's sheet has failed, in its own words where it has any. */
export function failureOf(error: unknown) {
  const words = errorText(error, '')
  const isCancelled = /cancel|取消/i.test(words)
  return { isCancelled, reason: isCancelled ? '取消支付' : words }
}

async function showSheet({ payType, jsConfig, alipayRequest }: PaymentAnswer): Promise<void> {
  if (payType === 'alipay' && alipayRequest) return payments.alipay(alipayRequest)
  if (payType === 'weixin' && jsConfig)
    return payments.weChat({
      appid: jsConfig.appId,
      noncestr: jsConfig.nonceStr,
      package: 'Sign=WXPay',
      partnerid: jsConfig.partnerid,
      prepayid: jsConfig.packages,
      timestamp: Number(jsConfig.timeStamp),
      sign: jsConfig.paySign,
    })
  throw new Error('商城未返回支付信息')
}

/**
 * Hands the provider the payment as the mall has signed it. Rejects when it fails or the user cancels, and with
 * `UntoldPayment` when the provider never tells.
 */
export const openProviderSheet = (payment: PaymentAnswer): Promise<void> =>
  answerOf(showSheet(payment), REPORT_DELAY_MS, new UntoldPayment('支付结果未知'))
