import { reactive } from 'vue'
import { deepCopy } from '@/common/values'
import type { MallPage, MallPaging } from '@/network/http/mall-api/types'
import type { MallAnswer } from '@/network/http/mall-client'
import { useLatest } from '@/page-kit'
import { asResult } from './use-mall-remote'

export interface PagerOptions<Row, Filter> {
  /** @default 10 */
  limit?: number
  /** Load the first page at once. @default true */
  immediate?: boolean
  /** Read at each reload and handed to `load`: further pages are always filtered like their first. */
  filter?: () => Filter
  /** Runs for every page that counts, with its rows as the list holds them. */
  onPage?: (rows: Row[], page: number) => void
  /** Runs for every failure that counts, with its text: `onError: showToast`. */
  onError?: (message: string) => void
}

export interface Pager<Row> {
  rows: Row[]
  /** As the server counts them; the rows loaded when it does not. */
  total: number
  busy: boolean
  /** There is no further page. */
  finished: boolean
  /** Why the last request failed. `loadMore` asks for the same page again. */
  failure?: { message: string; offline: boolean }
  /** Empties the list and loads its first page: for a new search, sort or tab. */
  reload(): Promise<void>
  /** As `reload`, but the rows stay until the new ones arrive: for pulling down and coming back. */
  refresh(): Promise<void>
  loadMore(): Promise<void>
}

/** A mall list that loads page by page, one request at a time. A reload supersedes whatever is under way. */
export function usePager<Row, Filter = undefined>(
  load: (paging: MallPaging, filter: Filter) => Promise<MallAnswer<MallPage<Row> | Row[]>>,
  { limit = 10, immediate = true, filter, onPage, onError }: PagerOptions<Row, Filter> = {},
): Pager<Row> {
  const nextTurn = useLatest()
  const initial = { rows: [], total: 0, busy: false, finished: false }
  const pager = reactive({ ...initial, reload, refresh, loadMore }) as Pager<Row>
  let page = 1
  let appliedFilter: Filter

  async function loadPage() {
    const isCurrent = nextTurn()
    if (page === 1) appliedFilter = deepCopy(filter?.()) as Filter
    Object.assign(pager, { busy: true, finished: false, failure: undefined })
    const { isOk, code, msg, data } = await asResult(load({ page, limit }, appliedFilter))
    if (!isCurrent()) return
    pager.busy = false
    if (!isOk) {
      pager.failure = { message: msg, offline: code === 404 }
      return onError?.(msg)
    }

    const { list, total, totalPage }: MallPage<Row> = Array.isArray(data) ? { list: data } : (data ?? {})
    const rows = list ?? []
    const before = page === 1 ? [] : pager.rows
    pager.rows = [...before, ...rows]
    pager.total = total ?? pager.rows.length
    pager.finished = !rows.length || (totalPage ? page >= totalPage : rows.length < limit)
    const loadedPage = page++
    onPage?.(pager.rows.slice(before.length), loadedPage)
  }

  function refresh() {
    page = 1
    return loadPage()
  }

  function reload() {
    pager.rows = []
    return refresh()
  }

  async function loadMore() {
    if (!pager.busy && !pager.finished) await loadPage()
  }

  if (immediate) void loadPage()
  return pager
}
