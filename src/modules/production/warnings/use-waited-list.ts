import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { usePagedList, type PagedListState } from '@/page-kit'
import { withLoading } from '@/runtime'

/** A paged list that loads behind the waiting indicator, except while its own loading view shows. */
export function useWaitedList<Row>(
  load: (paging: Paging) => Promise<FarmResult<Page<Row> | Row[]>>,
  { pageSize = 10, waitingText = '' },
) {
  const list: PagedListState<Row> = usePagedList(
    (paging) => (list.status === 'loading' ? load(paging) : withLoading(waitingText, load(paging))),
    { pageSize, immediate: false },
  )
  void list.reload()
  return list
}
