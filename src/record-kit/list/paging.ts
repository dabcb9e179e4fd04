import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { asPageAndSize, usePagedList } from '@/page-kit'

/** A list's endpoint. Its `Query` decides what the list may send and be searched by. */
export type PagedSource<Row, Query> = {
  /** An operation of the catalogue, or a function round one that reshapes the query or picks the rows. */
  load: (query: Query) => Promise<FarmResult<Page<Row> | Row[]>>
  /** Sent with every request, and read anew at each reload. */
  query?(): Partial<NoInfer<Query>>
  /** The endpoint's paging keys: `page` and `size`, or `pageNum` and `pageSize`. @default "page" */
  paging?: 'page' | 'pageNum'
  /** @default 20 */
  size?: number
} & NoInfer<'pageNum' extends keyof Query ? { paging: 'pageNum' } : { paging?: 'page' }>

export function usePagedSource<Row, Query>(
  { load, paging, size = 20 }: PagedSource<Row, Query>,
  filter: () => object,
  immediate = true,
) {
  const keysOf = (asked: Paging) => (paging === 'pageNum' ? asked : asPageAndSize(asked))
  return usePagedList<Row, object>((asked, applied) => load({ ...applied, ...keysOf(asked) } as Query), {
    pageSize: size,
    filter,
    immediate,
  })
}
