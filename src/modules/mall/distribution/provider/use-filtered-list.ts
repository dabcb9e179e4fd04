import type { MallPage, MallPaging } from '@/network/http/mall-api/types'
import type { MallAnswer } from '@/network/http/mall-client'
import { useSearch, type Filter, type PagedListState, type Search, type SearchField } from '@/page-kit'
import { onPullDownRefresh } from '@/runtime'
import { onSignedIn, usePager } from '../../kit'

export interface FilteredListState<Row> {
  pager: PagedListState<Row>
  search: Search
}

/** A service provider's records behind a filter sheet, for `FilteredList`. Unset filters are left out. */
export function useFilteredList<Row>(
  load: (paging: MallPaging, filter: Filter) => Promise<MallAnswer<MallPage<Row>>>,
  fields: SearchField[],
): FilteredListState<Row> {
  const search = useSearch<Filter>(
    {
      fields: fields.map((field) => ({ ...field, omitEmpty: true })),
      opensWith: 'applied',
      cancel: 'reset',
      cancelText: '重置',
    },
    (): unknown => pager.restart(),
  )
  const pager = usePager(load, { filter: () => search.applied })
  onPullDownRefresh(pager.refresh)
  onSignedIn()
  return { pager, search }
}
