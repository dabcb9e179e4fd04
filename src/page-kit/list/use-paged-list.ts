import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { usePaging, type PagedListState, type PagingOptions } from './use-paging'

export interface PagedListOptions<Row, Filter> extends PagingOptions<Row, Filter> {
  /** @default 10 */
  pageSize?: number
}

type Rows<Row> = Page<Row> | Row[]

/** The rows of an answer, wherever its endpoint puts them. */
export function rowsOf<Row>(data: Rows<Row> | null | undefined): Row[] {
  return Array.isArray(data) ? data : (data?.list ?? data?.rows ?? [])
}

/** The paging for the endpoints that call it `page` and `size`. */
export const asPageAndSize = ({ pageNum, pageSize }: Paging) => ({ page: pageNum, size: pageSize })

/** A list of the farm platform that loads page by page, for `PagedList` to draw. */
export function usePagedList<Row, Filter = undefined>(
  load: (paging: Paging, filter: Filter) => Promise<FarmResult<Rows<Row>>>,
  { pageSize = 10, ...options }: PagedListOptions<Row, Filter> = {},
): PagedListState<Row> {
  return usePaging<Row, Filter, Rows<Row>>(
    {
      load: (pageNum, filter) => load({ pageNum, pageSize }, filter),
      read(data, { pageNum }) {
        const rows = rowsOf(data)
        const total = Array.isArray(data) ? undefined : data?.total
        // More rows than were asked for means that the endpoint does not page at all. Some totals count only the page.
        const hasAll = Number(total) > pageSize && pageNum * pageSize >= Number(total)
        return { rows, total, isLast: rows.length !== pageSize || hasAll }
      },
    },
    options,
  )
}
