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
      read(data, { rowsBefore }) {
        const rows = rowsOf(data)
        const total = Array.isArray(data) ? undefined : data?.total
        // Some totals count only the page. One that counts more knows better than the page's length: an endpoint may
        // leave out rows that the user must not see, or have a page size of its own.
        const isLast =
          Number(total) > pageSize ? rowsBefore + rows.length >= Number(total) : rows.length !== pageSize
        return { rows, total, isLast: isLast || !rows.length }
      },
    },
    options,
  )
}
