import type { MallPage, MallPaging } from '@/network/http/mall-api/types'
import type { MallAnswer } from '@/network/http/mall-client'
import { usePaging, type PagedListState, type PagingOptions } from '@/page-kit'
import { asResult, settlesOnceLoaded } from './use-mall-remote'

export interface PagerOptions<Row, Filter> extends PagingOptions<Row, Filter> {
  /** @default 10 */
  limit?: number
  /** A page of fewer than `limit` rows ends the list, or else the answer's count of pages does. @default 'shortPage' */
  endsBy?: 'shortPage' | 'totalPage'
}

/** A mall list that loads page by page, for `PagerView` to draw. */
export function usePager<Row, Filter = undefined>(
  load: (paging: MallPaging, filter: Filter) => Promise<MallAnswer<MallPage<Row> | Row[]>>,
  { limit = 10, endsBy = 'shortPage', ...options }: PagerOptions<Row, Filter> = {},
): PagedListState<Row> {
  return settlesOnceLoaded(
    usePaging<Row, Filter, MallPage<Row> | Row[]>(
      {
        load: (page, filter) => asResult(load({ page, limit }, filter)),
        read(data, { pageNum }) {
          const { list, total, totalPage }: MallPage<Row> = Array.isArray(data)
            ? { list: data }
            : (data ?? {})
          const rows = list ?? []
          const isLast = endsBy === 'totalPage' && totalPage ? pageNum >= totalPage : rows.length < limit
          return { rows, total, isLast: isLast || !rows.length }
        },
      },
      options,
    ),
  )
}
