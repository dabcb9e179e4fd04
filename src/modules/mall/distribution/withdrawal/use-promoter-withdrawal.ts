import { computed, reactive, ref, watch } from 'vue'
import {
  applyPromoterWithdrawal,
  getPromoterClosingConfig,
  type Payee,
} from '@/network/http/mall-api/distribution'
import { useAction } from '@/page-kit'
import { showToast, usePage } from '@/runtime'
import { onSignedIn, returnTo, useMallRemote } from '../../kit'
import { isUsedUp, MY_PROMOTION } from '../commission'
import { moveMoney } from '../move-money'
import { amountProblem, payeeProblem } from './withdrawal-rules'

const blank = () => ({ name: '', account: '', closingPrice: '' })

export function usePromoterWithdrawal() {
  const page = usePage()
  const config = useMallRemote(getPromoterClosingConfig, { immediate: false })
  onSignedIn(config.reload)
  const settlementConfig = computed(() => config.data ?? {})

  const type = ref<Payee['type']>('bank')
  const typed = reactive(blank())
  watch(type, () => Object.assign(typed, blank()))
  /** Unlike the texts, the collection codes outlast a change of method. */
  const codes = reactive<Record<'wechat' | 'alipay', string[]>>({ wechat: [], alipay: [] })
  const pickedBank = ref<string>()
  const bankName = computed({
    get: () => pickedBank.value ?? settlementConfig.value.bankList?.[0],
    set: (name) => (pickedBank.value = name),
  })

  function readPayee(): Payee {
    const { name, account } = typed
    if (type.value === 'bank')
      return { type: 'bank', cardholder: name, bankCardNo: account, bankName: bankName.value }
    const person = { realName: name, paymentCode: codes[type.value][0] ?? '' }
    return type.value === 'wechat'
      ? { type: 'wechat', wechatNo: account, ...person }
      : { type: 'alipay', alipayAccount: account, ...person }
  }

  let isCommitted = false
  const subCash = useAction(async () => {
    if (isCommitted || isUsedUp(settlementConfig.value.brokerage)) return
    const [payee, closingPrice] = [readPayee(), typed.closingPrice]
    const problem = payeeProblem(payee) ?? amountProblem('promoter', closingPrice, settlementConfig.value)
    if (problem) return showToast(problem)
    isCommitted = await moveMoney(applyPromoterWithdrawal({ ...payee, closingPrice }), config.reload)
    if (!isCommitted) return
    showToast('申请成功', { icon: 'success' })
    if (page.isTop.value) await returnTo(MY_PROMOTION)
  })

  return { settlementConfig, type, typed, codes, bankName, subCash }
}
