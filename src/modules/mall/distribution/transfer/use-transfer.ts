/*
 * Runs the page that moves commission into the mall balance, with the requests and texts that
 * `TRANSFERS` holds for the family. The available amount comes from the query if it was given
 * there, otherwise from the mall. `submitSub` checks the typed price against it, asks for
 * confirmation and sends through `moveMoney`, which then reads the figures again.
 */
import { computed, ref } from 'vue'
import type { Money } from '@/network/http/mall-api/types'
import { useAction, whenFresh } from '@/page-kit'
import { isHeldBack, showConfirm, showToast, usePage } from '@/runtime'
import { onceRead, onSignedIn, returnTo, useMallRemote } from '../../kit'
import { isUsedUp, type Family } from '../commission'
import { useMoveMoney } from '../move-money'
import { transferProblem, TRANSFERS } from './transfers'

export function useTransfer(family: Family) {
  const page = usePage()
  const transfer = TRANSFERS[family]
  const { givenAs, endsAt, texts } = transfer

  // Only the promoter's transfer has `givenAs`, so `?brokeragePrice=88` spares the first request
  // there. Without a value the figures load by themselves.
  const given = givenAs && page.query[givenAs]
  const figures = useMallRemote(transfer.getAvailable, { immediate: !given })
  const { moveMoney, outdated } = useMoveMoney('我的账户', figures)
  // Fetched figures come before the given amount, so the reload after a transfer replaces what the
  // query said.
  const nowMoney = computed(
    () => figures.data?.availableBalance ?? figures.data?.brokeragePrice ?? (givenAs ? given : 0),
  )
  const shownMoney = computed(() => (given ? nowMoney.value : onceRead(figures, nowMoney.value || 0)))
  /** A balance that is still loading decides nothing. */
  const isKnown = async () => !!given || whenFresh(figures)
  const notices = useMallRemote(transfer.getNotices, { immediate: false })
  onSignedIn(async () => {
    const result = await notices.reload()
    if (result?.isOk === false) showToast(result.msg)
  })

  const toPrice = ref<Money>('')

  const getAll = useAction(async () => {
    if (!(await isKnown())) return
    if (Number(nowMoney.value) > 0) toPrice.value = nowMoney.value ?? ''
    else showToast('您暂无佣金')
  })

  const submitSub = useAction(async () => {
    if (isHeldBack() || !(await isKnown())) return
    if (isUsedUp(nowMoney.value)) return showToast(texts.usedUp)
    // An empty field becomes NaN, which fails the `price >= 0` check in `transferProblem` and
    // brings up the text for a missing amount.
    const price = parseFloat(String(toPrice.value))
    const problem = transferProblem(transfer, price, nowMoney.value)
    if (problem) return showToast(problem)
    if (!(await showConfirm('转入余额', '转入余额后无法再次转出，确认是否转入余额')))
      return showToast(texts.cancelled)
    // On failure the typed amount stays for another try.
    if (!(await moveMoney(() => transfer.send({ price })))) return

    toPrice.value = ''
    showToast(texts.done, { icon: endsAt ? 'success' : 'none' })
    // The user may have opened another page during the request, and must not be pulled away from
    // it.
    if (endsAt && page.isTop.value) await returnTo(endsAt)
  })

  return { transfer, nowMoney, shownMoney, outdated, notices, toPrice, getAll, submitSub }
}
