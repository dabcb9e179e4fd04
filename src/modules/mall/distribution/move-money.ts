import { computed, ref } from 'vue'
import { submit, type Remote } from '@/page-kit'

/** Withdrawals or transfers, for a page that shows these `figures`. They can be checked in the page `checkIn`. */
export function useMoveMoney(checkIn: string, ...figures: Remote<unknown>[]) {
  const mayHaveMoved = ref(false)

  function reloadFigures() {
    mayHaveMoved.value = true
    for (const remote of figures) void remote.reload()
  }

  /** `submit`, after which the figures are read again whatever came of it. */
  async function moveMoney(send: () => Promise<object>) {
    const answer = await submit(send, '提交中', checkIn)
    reloadFigures()
    return !!answer
  }

  /** The page's `source` while its figures are from before the money moved: they would say that nothing happened. */
  const outdated = computed(() => {
    const stale = mayHaveMoved.value ? figures.find(({ fresh }) => !fresh) : undefined
    return stale && { status: stale.status, message: stale.message, reload: async () => reloadFigures() }
  })

  return { moveMoney, outdated }
}
