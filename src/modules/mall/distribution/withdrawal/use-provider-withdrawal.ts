/*
 * Runs the service provider's withdrawal to one of the saved bank cards. The summary supplies the
 * available balance, the config the limits and the bank names, and `useBankCards` the cards with
 * the chosen one. `subCash` checks the amount and the card, reads the cards again, sends through
 * `moveMoney` and then offers the settlement records.
 */
import { computed, ref } from 'vue'
import {
  applyProviderWithdrawal,
  getCommissionSummary,
  getProviderClosingConfig,
} from '@/network/http/mall-api/service-provider'
import type { Money } from '@/network/http/mall-api/types'
import { hasFailed, useAction, whenFresh, whenReadAgain } from '@/page-kit'
import { isHeldBack, openPopup, redirectTo, showConfirm, showToast } from '@/runtime'
import { onSignedIn, useMallRemote } from '../../kit'
import { isUsedUp } from '../commission'
import { useMoveMoney } from '../move-money'
import CardList from './CardList.vue'
import { useBankCards } from './use-bank-cards'
import { amountProblem } from './withdrawal-rules'

export function useProviderWithdrawal() {
  const summary = useMallRemote(getCommissionSummary)
  const config = useMallRemote(getProviderClosingConfig, { immediate: false })
  onSignedIn(config.reload)
  // Both sources are handed over, so `moveMoney` waits for both before sending and reloads both
  // afterwards.
  const { moveMoney, outdated } = useMoveMoney('结算记录', summary, config)
  const settlementConfig = computed(() => config.data ?? {})
  const cards = useBankCards(() => settlementConfig.value.bankList ?? [])

  const closingPrice = ref<Money>('')
  async function handleAllWithdrawal() {
    // Nothing is filled in unless a fresh summary arrives. If it has no balance, the amount
    // becomes 0, which `amountProblem` measures against the minimum and does not treat as missing.
    if (await whenFresh(summary)) closingPrice.value = summary.data?.availableBalance ?? 0
  }

  async function chooseCard() {
    // Under the sheet a refused amount can't be put right, and until then no card could be saved.
    if (isHeldBack()) return
    // The reloads are not awaited, so the sheet opens at once. The config matters here because the
    // card editor gets its banks from it.
    for (const source of [cards.source, config]) if (hasFailed(source)) void source.reload()
    const card = await openPopup(CardList, { cards })
    if (card) cards.choose(card)
  }

  const subCash = useAction(async () => {
    if (isUsedUp(settlementConfig.value.brokerage) || isHeldBack()) return
    const problem = amountProblem('provider', closingPrice.value, settlementConfig.value)
    // A problem with the amount is told before a missing card.
    if (problem || !cards.chosen) return showToast(problem ?? '请选择银行卡')
    // Money must never go to a number that has been changed since, here or on another phone.
    if (!(await whenReadAgain(cards.source, () => cards.chosen))) return
    // Taken only after the list was read again. `chosen` is found by id, so an edited card gives
    // its new number here.
    const { realName: cardholder, bankName, cardNumber: bankCardNo, idCard } = cards.chosen
    const payee = { type: 'bank', cardholder, bankName, bankCardNo, idCard } as const
    if (!(await moveMoney(() => applyProviderWithdrawal({ ...payee, closingPrice: closingPrice.value }))))
      return

    // Clearing the amount keeps another tap from sending the same withdrawal again, since an empty
    // amount is refused.
    closingPrice.value = ''
    if (await showConfirm('提现申请成功', '是否跳转至结算记录查看'))
      await redirectTo('/mall/pages/users/services/settlement_record')
  })

  return {
    summary,
    outdated,
    settlementConfig,
    cards,
    closingPrice,
    handleAllWithdrawal,
    chooseCard,
    subCash,
  }
}
