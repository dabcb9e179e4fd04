import type { PagedListState } from '@/page-kit'
import { useMallStore } from '@/store/mall'
import { onSignedIn } from '../../kit'

/** Starts a list of the user's own records. A guest is asked to sign in, and sees it empty until then. */
export function loadWhenSignedIn(pager: PagedListState<unknown>) {
  pager.finished = !useMallStore().isLogin
  onSignedIn(pager.restart)
}
