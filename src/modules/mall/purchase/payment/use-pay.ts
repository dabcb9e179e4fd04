import { readonly, ref } from 'vue'
import { ProductTypeEnum } from '@/common/mall-codes'
import { hasValue, isWebAddress, type Id } from '@/common/values'
import { payOrder, type PaymentAnswer } from '@/network/http/mall-api/checkout'
import type { Order } from '@/network/http/mall-api/orders.types'
import type { Money } from '@/network/http/mall-api/types'
import { submit } from '@/page-kit'
import { browser } from '@/platform'
import {
  formatAddress,
  navigateTo,
  parseAddress,
  redirectTo,
  reLaunch,
  showNotice,
  showToast,
  usePage,
} from '@/runtime'
import { MALL_PAGES } from '../../kit'
import { sceneOf } from './pay-methods'
import { MEMBERSHIP, PAY_PAGES, PayMark } from './pay-pages'
import { failureOf, openProviderSheet, UntoldPayment } from './provider-sheet'

interface Purchase {
  orderNo: string
  payType: string
  payPrice: Money
  /** Empty for an ordinary order. */
  fromType: string
}

/** The provider's sheet is still sliding away when it reports. */
const SHEET_CLOSING_MS = 500

const resultQuery = ({ orderNo, payType, payPrice, fromType }: Purchase, status?: number) => ({
  order_id: orderNo,
  ...(fromType === MEMBERSHIP && { payType, payPrice, fromType }),
  status,
})

/**
 * Paying, from the request to the result page. Await each step in a `useAction`: it ends only when the page
 * has been left or may be used again.
 */
export function usePay() {
  const page = usePage()
  /** Alipay's result page opens over the paying one, which must not pay again when the user comes back to it. */
  const hasPaid = ref(false)
  const markPaid = () => (hasPaid.value = true)

  /** Resolves with how it went, as far as the provider has told. */
  async function throughSheet(payment: PaymentAnswer): Promise<'paid' | 'cancelled' | 'failed' | undefined> {
    try {
      await openProviderSheet(payment)
    } catch (error) {
      if (error instanceof UntoldPayment) return
      const { isCancelled, reason } = failureOf(error)
      if (page.isOpen.value) await showNotice('支付失败', reason)
      return isCancelled ? 'cancelled' : 'failed'
    }
    markPaid()
    await page.sleep(SHEET_CLOSING_MS)
    return 'paid'
  }

  async function weixinPay(payment: PaymentAnswer, purchase: Purchase) {
    const mark = (await throughSheet(payment)) === 'cancelled' ? PayMark.GivenUp : undefined
    if (page.isTop.value) await redirectTo(PAY_PAGES.result, resultQuery(purchase, mark))
  }

  async function aliPay(payment: PaymentAnswer, { orderNo, payPrice, fromType }: Purchase) {
    const isPaid = (await throughSheet(payment)) === 'paid'
    const query = { out_trade_no: orderNo, payChannel: 'appAlipay', ...(isPaid && { payPrice }), fromType }
    // A sheet may report a failure although the money has gone. The result page then hears so from the mall.
    if (page.isTop.value) await navigateTo(PAY_PAGES.alipayResult, query, { events: { paid: markPaid } })
  }

  async function webPay(mwebUrl: string, purchase: Purchase) {
    const result = formatAddress(parseAddress(PAY_PAGES.result, resultQuery(purchase, PayMark.Paid)))
    markPaid()
    await page.sleep(SHEET_CLOSING_MS)
    browser.visit(`${mwebUrl}&redirect_url=${encodeURIComponent(`${location.origin}/#${result}`)}`)
  }

  /** Goes on from the mall's answer to a pay request. One that comes after the user has left opens nothing. */
  async function handleOrderPay(answer: PaymentAnswer | null, purchase: Purchase) {
    const payment = answer ?? {}
    const { payType, jsConfig, alipayRequest } = payment
    if (payType === 'yue') markPaid()
    if (!page.isTop.value) return
    if (payType === 'weixin' && jsConfig) return weixinPay(payment, purchase)
    if (payType === 'alipay' && alipayRequest) return aliPay(payment, purchase)
    if (payType === 'h5' && isWebAddress(jsConfig?.mwebUrl)) return webPay(jsConfig.mwebUrl, purchase)
    if (payType === 'yue') await reLaunch(PAY_PAGES.result, resultQuery(purchase, PayMark.Paid))
    else showToast('系统错误')
  }

  async function changeOrderPay(purchase: Purchase, payChannel: string, productType: Id) {
    const { orderNo, payType } = purchase
    const request = { orderNo, payChannel, payType, scene: sceneOf(productType) }
    const answer = await submit(() => payOrder(request), '支付中', {
      what: '支付',
      to: orderNo,
      checkIn: '我的订单',
    })
    if (answer) await handleOrderPay(answer.data, purchase)
  }

  /** Pays points goods that cost no money at once. For any other order the payment page replaces this one. */
  async function goPay({
    orderNo,
    payPrice,
    secondType,
  }: Pick<Order, 'orderNo' | 'payPrice' | 'secondType'>) {
    // Not `isAmount`: an amount that cannot be read is no reason to reach into the balance unasked.
    const isFree = secondType === ProductTypeEnum.Integral && hasValue(payPrice) && Number(payPrice) === 0
    if (isFree)
      await changeOrderPay(
        { orderNo, payType: 'yue', payPrice: '0', fromType: 'integral' },
        'yue',
        'integral',
      )
    else if (page.isTop.value) await redirectTo(MALL_PAGES.orderPayment, { orderNo, payPrice })
  }

  return { hasPaid: readonly(hasPaid), changeOrderPay, handleOrderPay, goPay }
}
