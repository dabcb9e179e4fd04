import { phoneDigits } from '@/common/number-mask'
import type { MallPage, MallPaging } from '@/network/http/mall-api/types'
import type { MallAnswer } from '@/network/http/mall-client'
import { useSearch, type Filter, type PagedListState, type Search, type SearchField } from '@/page-kit'
import { onPullDownRefresh } from '@/runtime'
import { onSignedIn, usePager } from '../../kit'

export interface FilteredListState<Row> {
  pager: PagedListState<Row>
  search: Search
}

/** A number copied from the phone's contacts has blanks, with which it would find nobody. */
export const PHONE_FIELD: SearchField<'phone'> = {
  kind: 'text',
  key: 'phone',
  label: '手机号',
  inputmode: 'numeric',
  placeholder: '请输入',
  mask: phoneDigits,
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
