import type { Remote } from '@/page-kit'
import { showToast, switchTab, usePage } from '@/runtime'
import { MALL_PAGES } from '../links'

/**
 * The load of a page that is nothing without its record. A failure is toasted, and leads to the user centre unless the
 * record already shows: somebody may be holding it up at a counter.
 */
export function useReloadOrLeave(source: Pick<Remote<unknown>, 'reload' | 'data'>) {
  const { isTop } = usePage()
  return async () => {
    const result = await source.reload()
    if (!result || result.isOk || !isTop.value) return
    showToast(result.msg)
    if (!source.data) await switchTab(MALL_PAGES.userCentre)
  }
}
