import { ref } from 'vue'
import type { getPromoterRank } from '@/network/http/mall-api/distribution'
import { onReachBottom } from '@/runtime'
import { onSignedIn, usePager } from '../../kit'

/** The week's ranking (tab 0) or the month's. It comes whole, so its one page is the last. */
export function useRanking(load: typeof getPromoterRank) {
  const active = ref(0)
  const pager = usePager(() => load({ type: active.value ? 'month' : 'week' }), {
    limit: Infinity,
    immediate: false,
  })
  onSignedIn(pager.reload)
  onReachBottom(() => pager.finished && !pager.busy && pager.reload())

  function switchTap(index: number) {
    active.value = index
    void pager.restart()
  }

  return { active, pager, switchTap }
}
