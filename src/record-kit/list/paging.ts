import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { asPageAndSize, usePagedList } from '@/page-kit'

export interface PagedSource<Row> {
  /** An operation of the catalogue, or a function round one that reshapes the query or picks the rows. */
  load(query: object): Promise<FarmResult<Page<Row> | Row[]>>
  /** The endpoint's paging keys: `page` and `size`, or `pageNum` and `pageSize`. @default "page" */
  paging?: 'page' | 'pageNum'
  /** @default 20 */
  size?: number
}

export function usePagedSource<Row>(
  { load, paging, size = 20 }: PagedSource<Row>,
  filter: () => object,
  immediate = true,
) {
  const keysOf = (asked: Paging) => (paging === 'pageNum' ? asked : asPageAndSize(asked))
  return usePagedList<Row, object>((asked, applied) => load({ ...applied, ...keysOf(asked) }), {
    pageSize: size,
    filter,
    immediate,
  })
}
