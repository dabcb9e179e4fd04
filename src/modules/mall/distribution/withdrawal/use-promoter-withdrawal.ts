/*
 * Runs the promoter's withdrawal to a bank account or a wallet. Each kind of payee has its own
 * form, and `type` selects the one being typed in. `subCash` turns that form into a `Payee`,
 * checks it together with the amount, sends it through `moveMoney` and leads back to the promotion
 * page.
 */
import { computed, reactive, ref } from 'vue'
import {
  applyPromoterWithdrawal,
  getPromoterClosingConfig,
  type Payee,
} from '@/network/http/mall-api/distribution'
import { hasFailed, pickOne, useAction, useLeaveGuard } from '@/page-kit'
import { isHeldBack, readToOpen, showToast, usePage } from '@/runtime'
import { onSignedIn, returnTo, useMallRemote } from '../../kit'
import { isUsedUp, MY_PROMOTION } from '../commission'
import { useMoveMoney } from '../move-money'
import { amountProblem, payeeProblem } from './withdrawal-rules'

/**
 * A function, because the three forms must not share one object.
 */
const blank = () => ({ name: '', account: '', closingPrice: '' })

export function usePromoterWithdrawal() {
  const page = usePage()
  const config = useMallRemote(getPromoterClosingConfig, { immediate: false })
  onSignedIn(config.reload)
  const { moveMoney, outdated } = useMoveMoney('结算记录', config)
  const settlementConfig = computed(() => config.data ?? {})

  const type = ref<Payee['type']>('bank')
  const forms = reactive({ bank: blank(), wechat: blank(), alipay: blank() })
  const typed = computed(() => forms[type.value])
  const codes = reactive<Record<'wechat' | 'alipay', string[]>>({ wechat: [], alipay: [] })
  const pickedBank = ref<string>()
  const banks = () => settlementConfig.value.bankList ?? []
  // Until the user picks a bank, the first of the configured ones counts as chosen. It is
  // undefined while there are none.
  const bankName = computed(() => pickedBank.value ?? banks()[0])

  async function pickBank() {
    // After a failed load there would be no banks to pick from, so the config is read again first.
    if (hasFailed(config) && !(await readToOpen(config.reload))) return
    const bank = await pickOne({ title: '请选择银行', list: banks, label: String, current: bankName.value })
    // Closing the picker without a choice keeps the earlier bank.
    pickedBank.value = bank ?? pickedBank.value
  }

  function readPayee(): Payee {
    const { name, account } = typed.value
    if (type.value === 'bank')
      return { type: 'bank', cardholder: name, bankCardNo: account, bankName: bankName.value }
    // Only the first picture is sent. With none the code is an empty string, which `payeeProblem`
    // reports.
    const person = { realName: name, paymentCode: codes[type.value][0] ?? '' }
    return type.value === 'wechat'
      ? { type: 'wechat', wechatNo: account, ...person }
      : { type: 'alipay', alipayAccount: account, ...person }
  }

  // Once true, it blocks a second application and lifts the leave guard, so that the way back
  // after a success asks nothing.
  let isCommitted = false
  // Accounts and collection codes count in all forms, also those not on show. A name or an amount
  // alone does not hold the user back.
  const hasEntries = () =>
    Object.values(forms).some(({ account }) => account) || Object.values(codes).some(({ length }) => length)
  useLeaveGuard(() => !isCommitted && hasEntries())

  const subCash = useAction(async () => {
    if (isCommitted || isUsedUp(settlementConfig.value.brokerage) || isHeldBack()) return
    // Read once before the checks, so that what is sent is what was checked, even if the form
    // changes during the request.
    const [payee, closingPrice] = [readPayee(), typed.value.closingPrice]
    const problem = payeeProblem(payee) ?? amountProblem('promoter', closingPrice, settlementConfig.value)
    if (problem) return showToast(problem)
    isCommitted = await moveMoney(() => applyPromoterWithdrawal({ ...payee, closingPrice }))
    if (!isCommitted) return
    showToast('申请成功', { icon: 'success' })
    if (page.isTop.value) await returnTo(MY_PROMOTION)
  })

  return { settlementConfig, outdated, type, typed, codes, bankName, pickBank, subCash }
}
