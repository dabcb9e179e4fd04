import { watch } from 'vue'
import type { PagedListState } from '@/page-kit'
import { useMallStore } from '@/store/mall'
import { requireLogin } from '../../kit'

/** Starts a list of the user's own records. A guest is asked to sign in, and sees it empty until then. */
export function loadWhenSignedIn(pager: PagedListState<unknown>) {
  const mall = useMallStore()
  pager.finished = !requireLogin()
  watch(
    () => mall.isLogin,
    (isLogin) => isLogin && pager.restart(),
    { immediate: true },
  )
}
