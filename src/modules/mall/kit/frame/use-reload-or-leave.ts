import type { Remote } from '@/page-kit'
import { showToast, switchTab, usePage } from '@/runtime'
import { MALL_PAGES } from '../links'

/** The load of a page that is nothing without its record: a failure is toasted, and leads to the user centre. */
export function useReloadOrLeave(source: Pick<Remote<unknown>, 'reload'>) {
  const { isTop } = usePage()
  return async () => {
    const result = await source.reload()
    if (!result || result.isOk || !isTop.value) return
    showToast(result.msg)
    await switchTab(MALL_PAGES.userCentre)
  }
}
