import { reactive } from 'vue'
import { deepCopy } from '@/common/values'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { statusOf, whileLoading, type LoadState } from '../state/load-state'
import { useLatest } from '../state/use-latest'

export interface PagedListOptions<Row, Filter> {
  /** @default 10 */
  pageSize?: number
  /** Load the first page at once. @default true */
  immediate?: boolean
  /** Read at each reload and handed to `load`: further pages are always filtered like their first. */
  filter?: () => Filter
  /** Runs for every page that counts, with the very rows the list now holds. */
  onPage?: (rows: Row[], pageNum: number) => void
}

export interface PagedListState<Row> extends LoadState {
  rows: Row[]
  /** As the server counts them; the rows loaded when it does not. */
  total: number
  /** There is no further page. */
  finished: boolean
  busy: boolean
  /** How many first pages have arrived: each starts the list afresh. */
  generation: number
  /** Loads the first page again. The rows stay until it arrives. */
  reload(): Promise<void>
  loadMore(): Promise<void>
}

type Rows<Row> = Page<Row> | Row[]

/** The rows of an answer, wherever its endpoint puts them. */
export function rowsOf<Row>(data: Rows<Row> | null | undefined): Row[] {
  return Array.isArray(data) ? data : (data?.list ?? data?.rows ?? [])
}

/** The paging for the endpoints that call it `page` and `size`. */
export const asPageAndSize = ({ pageNum, pageSize }: Paging) => ({ page: pageNum, size: pageSize })

/** A list that loads page by page, for `PagedList` to draw. Only the newest query's answers count. */
export function usePagedList<Row, Filter = undefined>(
  load: (paging: Paging, filter: Filter) => Promise<FarmResult<Rows<Row>>>,
  { pageSize = 10, immediate = true, filter, onPage }: PagedListOptions<Row, Filter> = {},
): PagedListState<Row> {
  const nextTurn = useLatest()
  const initial = {
    rows: [],
    total: 0,
    finished: false,
    busy: false,
    generation: 0,
    status: 'idle',
    message: '',
  }
  const list = reactive({ ...initial, reload, loadMore }) as PagedListState<Row>
  let loadedPages = 0
  let appliedFilter: Filter

  async function loadPage(pageNum: number) {
    const isCurrent = nextTurn()
    list.busy = true
    list.status = whileLoading(list.status)
    const result = await load({ pageNum, pageSize }, appliedFilter)
    if (!isCurrent()) return
    list.busy = false
    list.status = statusOf(result)
    list.message = result.msg
    if (list.status !== 'content') return

    const rows = rowsOf(result.data)
    const total = Array.isArray(result.data) ? undefined : result.data?.total
    if (pageNum === 1) {
      list.rows = []
      list.generation++
    }
    const start = list.rows.length
    list.rows.push(...rows)
    loadedPages = pageNum
    list.total = Number(total ?? list.rows.length)
    // More rows than were asked for means that the endpoint does not page at all.
    list.finished = rows.length !== pageSize || (!!total && list.rows.length >= total)
    onPage?.(list.rows.slice(start), pageNum)
  }

  function reload() {
    appliedFilter = deepCopy(filter?.()) as Filter
    return loadPage(1)
  }

  async function loadMore() {
    if (!list.busy && !list.finished && list.status === 'content') await loadPage(loadedPages + 1)
  }

  if (immediate) void reload()
  return list
}
