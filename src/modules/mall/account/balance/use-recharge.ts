import { computed, reactive, ref } from 'vue'
import { orDash, type Id } from '@/common/values'
import { createRecharge, getRechargePackages } from '@/network/http/mall-api/balance'
import type { PaymentAnswer } from '@/network/http/mall-api/checkout'
import { getPayConfig } from '@/network/http/mall-api/session'
import type { Money } from '@/network/http/mall-api/types'
import { submit, useAction, whenFresh } from '@/page-kit'
import { system } from '@/platform'
import { isHeldBack, showConfirm, showToast, usePage } from '@/runtime'
import { copyText, onSignedIn, returnTo, useMallRemote } from '../../kit'
import { payChannelOf, payMethods, type PayType } from '../../purchase/payment/pay-methods'
import { failureOf, openProviderSheet, UntoldPayment } from '../../purchase/payment/provider-sheet'

/** Stands for a package's id while the amount is the user's own. */
export const FREE_AMOUNT = 0
const MOST = 50_000
const ACCOUNT_PAGE = '/mall/pages/users/user_money/index'

function amountProblem(money: string) {
  const amount = parseFloat(money)
  if (Number.isNaN(amount)) return '充值金额必须为数字'
  if (amount <= 0) return '充值金额不能为0'
  if (amount > MOST) return `充值金额最大值为${MOST}`
}

export function useRecharge() {
  const page = usePage()
  const offer = useMallRemote(getRechargePackages, { immediate: false })
  const config = useMallRemote(getPayConfig, { immediate: false })
  onSignedIn(async () => {
    void config.reload()
    const result = await offer.reload()
    if (result?.isOk === false) showToast(result.msg)
  })

  // The first of each list stands in until the user chooses, so a late answer never changes a choice.
  const chosen = reactive<{ packageId?: Id; payType?: PayType }>({})
  const methods = computed(() => payMethods(config.data).filter(({ value }) => value !== 'yue'))
  const payType = computed({
    get: () => chosen.payType ?? methods.value[0]?.value,
    set: (value) => (chosen.payType = value),
  })
  const packageId = computed(() => chosen.packageId ?? offer.data?.packageList?.[0]?.id ?? FREE_AMOUNT)
  const money = ref('')
  /** The own amount's field is made anew when a package takes its place: it is empty then, and has no focus. */
  const fieldKey = ref(0)
  const hasPaid = ref(false)

  function picCharge(id: Id) {
    chosen.packageId = id
    if (id === FREE_AMOUNT) return
    money.value = ''
    fieldKey.value++
  }

  async function leaveForBalance(...toast: Parameters<typeof showToast>) {
    showToast(...toast)
    if (page.isTop.value) await returnTo(ACCOUNT_PAGE)
  }

  /** The mall waits for the money, so all that is left to the user is to know where to send it. */
  async function showAccount(due: Money | undefined, orderNo?: string) {
    const { transferAccountName, transferAccountBank, transferAccount, transferAccountRemark } =
      config.data ?? {}
    const lines = [
      `转账金额：￥${orDash(due)}`,
      orderNo && `订单编号：${orderNo}`,
      `开户名称：${orDash(transferAccountName)}`,
      `开户银行：${orDash(transferAccountBank)}`,
      `银行账号：${orDash(transferAccount)}`,
      transferAccountRemark,
    ]
    const text = lines.filter(Boolean).join('\n')
    if (
      await showConfirm('对公转账信息', text, { cancelText: '关闭', confirmText: '复制', cancelLoses: true })
    )
      await copyText(text)
  }

  async function pay(method: PayType, due: Money | undefined, answer: PaymentAnswer) {
    if (method === 'account') {
      hasPaid.value = true
      await showAccount(due, answer.orderNo)
      return returnTo(ACCOUNT_PAGE)
    }
    try {
      await openProviderSheet({ ...answer, payType: method })
    } catch (error) {
      if (error instanceof UntoldPayment) return leaveForBalance('请核对余额是否已到账')
      const { isCancelled, reason } = failureOf(error)
      showToast(isCancelled ? reason : ['支付失败', reason].filter(Boolean).join('：'))
      // A sheet may report a failure although the money has arrived.
      return void config.reload()
    }
    hasPaid.value = true
    await leaveForBalance('支付成功', { icon: 'success' })
  }

  const submitSub = useAction(async () => {
    if (isHeldBack()) return
    if (!(await whenFresh(config, () => payType.value))) return
    if (chosen.packageId === undefined && !(await whenFresh(offer, () => packageId.value))) return
    const method = payType.value
    if (!method) return showToast('请选择支付方式')
    const isFree = packageId.value === FREE_AMOUNT
    const problem = isFree && amountProblem(money.value)
    if (problem) return showToast(problem)
    const price = isFree ? parseFloat(money.value) : undefined
    const due = price ?? offer.data?.packageList?.find(({ id }) => id === packageId.value)?.price
    const order = {
      payChannel: payChannelOf(method === 'account' ? 'weixin' : method, system.info().osName),
      payType: method,
      groupDataId: packageId.value,
      price,
    }
    const answer = await submit(() => createRecharge(order), '正在支付')
    if (answer && page.isTop.value) await pay(method, due, answer.data ?? {})
  })

  return { offer, config, methods, payType, packageId, money, fieldKey, hasPaid, picCharge, submitSub }
}
