import { computed, ref } from 'vue'
import { errorText } from '@/common/values'
import { isMallRefusal } from '@/network/http/mall-client'
import type { Remote } from '@/page-kit'
import { showToast, withWaiting } from '@/runtime'
import { warnUnanswered } from '../kit'

/** Withdrawals or transfers, for a page that shows these `figures`. */
export function useMoveMoney(...figures: Remote<unknown>[]) {
  const mayHaveMoved = ref(false)

  function reloadFigures() {
    mayHaveMoved.value = true
    for (const remote of figures) void remote.reload()
  }

  /**
   * Waits for the request, and says whether the mall has confirmed it. When the answer is lost the money may have
   * moved all the same, so the user is warned before he can repeat it.
   */
  async function moveMoney(request: Promise<unknown>, failureText?: string) {
    try {
      await withWaiting('提交中', request)
      reloadFigures()
      return true
    } catch (error) {
      const text = errorText(error, failureText)
      if (isMallRefusal(error)) showToast(text)
      else {
        reloadFigures()
        await warnUnanswered(text)
      }
      return false
    }
  }

  /** The page's `source` while its figures are from before the money moved: they would say that nothing happened. */
  const outdated = computed(() => {
    const stale = mayHaveMoved.value ? figures.find(({ fresh }) => !fresh) : undefined
    return stale && { status: stale.status, message: stale.message, reload: async () => reloadFigures() }
  })

  return { moveMoney, outdated }
}
