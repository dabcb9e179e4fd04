import { settings } from '@/common/settings'
import { payments } from '@/platform'
import { record, setting, simulate } from './phone'

/**
 * `payment` is what happens on the provider's sheet. The provider then tells the mall, as the real ones do. After
 * a silent payment the app hears nothing.
 */
async function pay(ticket: string) {
  const outcome = setting<'pays' | 'pays silently' | 'cancels' | 'fails'>('payment', 'pays')
  if (!outcome.startsWith('pays')) throw new Error(outcome === 'cancels' ? '用户取消支付' : '银行卡余额不足')
  const answer = await fetch(`${settings.mallBaseUrl}/api/front/pay/callback/${ticket}`, { method: 'POST' })
  const { code, message } = await answer.json()
  if (code !== 200) throw new Error(message)
  if (outcome === 'pays silently') await new Promise(() => {})
}

export default function simulatePayments() {
  simulate(payments, {
    async weChat(order) {
      record('payWithWeChat', order)
      await pay(order.prepayid)
    },
    async alipay(orderInfo) {
      record('payWithAlipay', orderInfo)
      await pay(new URLSearchParams(orderInfo).get('ticket') ?? '')
    },
  })
}
