import { pigStatusesFilter } from '@/common/code-tables'
import { useTypedSearch, type PagedListState, type SearchKey, type Shown } from '@/page-kit'
import { usePage } from '@/runtime'
import { usePagedSource, type PagedSource } from '../list/paging'

export interface Column<Row> {
  head: string
  text(row: Row): Shown
  color?(row: Row): string | undefined
  /** Its share of the width. @default 1 */
  width?: number
}

export const statusColumn: Column<{ pigStatus: number }> = {
  head: '状态',
  text: ({ pigStatus }) => pigStatusesFilter(pigStatus)?.name,
  color: ({ pigStatus }) => pigStatusesFilter(pigStatus)?.color,
}

type PickerListOptions<Row, Query> = PagedSource<Row, Query> & {
  /** The key under which the search text travels. */
  searchKey: SearchKey<NoInfer<Query>>
  /** Leaves that key out while nothing is typed, instead of sending empty text. */
  omitEmpty?: boolean
  /** Entries of the page's query that go to the endpoint, empty when the opener gave none. */
  queryKeys?: readonly SearchKey<NoInfer<Query>>[]
}

export interface PickerList<Row> {
  list: PagedListState<Row>
  /** Searches once the typing has paused. */
  type(text: string): void
  search(text: string): void
}

export function usePickerList<Row, Query>(options: PickerListOptions<Row, Query>): PickerList<Row> {
  const { query } = usePage()
  const given = Object.fromEntries((options.queryKeys ?? []).map((key) => [key, query[key] ?? '']))
  let searched = ''
  const list = usePagedSource(options, () => ({
    ...given,
    ...options.query?.(),
    ...((searched || !options.omitEmpty) && { [options.searchKey]: searched }),
  }))

  const searching = useTypedSearch((text) => {
    searched = text
    void list.reload()
  })
  return { list, ...searching }
}
