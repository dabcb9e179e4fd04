import { reactive } from 'vue'
import { deepCopy } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import type { FreshState } from '../state/fresh'
import { checkAfterLostAnswer, statusOf, whileLoading } from '../state/load-state'
import { useLatest } from '../state/use-latest'

export interface PagingOptions<Row, Filter> {
  /** Load the first page at once. @default true */
  immediate?: boolean
  /** Read at each reload and handed to `load`: further pages are always filtered like their first. */
  filter?: () => Filter
  /** Runs for every page that counts, with the very rows the list now holds. */
  onPage?: (rows: Row[], pageNum: number) => void
  /** Runs for every failure that counts, with its text: `onError: showToast`. */
  onError?: (message: string) => void
}

/** Each verb resolves with its request's result, or with nothing when none went out or a newer one overtook it. */
export interface PagedListState<Row> extends FreshState {
  rows: Row[]
  /** As the server counts them; the rows loaded when it does not. */
  total: number
  /** There is no further page. */
  finished: boolean
  /** How many first pages have arrived: each starts the list afresh. */
  generation: number
  /** Loads the first page again. The rows stay until it arrives, and the list is as it was if it fails. */
  reload(): Promise<FarmResult | undefined>
  /** Empties the list and loads its first page: for rows that must not stand under a new search, sort or tab. */
  restart(): Promise<FarmResult | undefined>
  /** Loads the page after the last one that arrived. */
  loadMore(): Promise<FarmResult | undefined>
}

/** How one server's lists are asked for and read. */
interface PageSource<Row, Filter, Data> {
  load(pageNum: number, filter: Filter): Promise<FarmResult<Data>>
  /** `rowsBefore` counts the rows of the earlier pages. */
  read(
    data: Data | null | undefined,
    place: { pageNum: number; rowsBefore: number },
  ): { rows: Row[]; total?: number | null; isLast: boolean }
}

/** The core of every list that loads page by page: one request at a time, and a reload supersedes it. */
export function usePaging<Row, Filter, Data>(
  { load, read }: PageSource<Row, Filter, Data>,
  { immediate = true, filter, onPage, onError }: PagingOptions<Row, Filter>,
): PagedListState<Row> {
  const nextTurn = useLatest()
  const blank = () => ({ rows: [], total: 0, finished: false, status: 'idle', message: '' })
  const verbs = { reload, restart, loadMore }
  const list = reactive({
    ...blank(),
    fresh: false,
    busy: false,
    generation: 0,
    ...verbs,
  }) as PagedListState<Row>
  let lastPage: { pageNum: number; applied: Filter } | undefined

  async function loadPage(pageNum: number, applied: Filter) {
    const isCurrent = nextTurn()
    list.busy = true
    if (pageNum === 1) list.fresh = false
    list.status = whileLoading(list.status)
    const result = await load(pageNum, applied)
    if (!isCurrent()) return
    list.busy = false
    list.status = statusOf(result)
    list.message = result.msg
    if (list.status === 'content') {
      lastPage = { pageNum, applied }
      addPage(pageNum, result.data)
    } else onError?.(result.msg)
    return result
  }

  function addPage(pageNum: number, data: Data | null | undefined) {
    if (pageNum === 1) {
      list.fresh = true
      list.rows = []
      list.generation++
    }
    const rowsBefore = list.rows.length
    const { rows, total, isLast } = read(data, { pageNum, rowsBefore })
    list.rows.push(...rows)
    list.total = Number(total ?? list.rows.length)
    list.finished = isLast
    onPage?.(list.rows.slice(rowsBefore), pageNum)
  }

  function reload() {
    return loadPage(1, deepCopy(filter?.()) as Filter)
  }

  function restart() {
    lastPage = undefined
    Object.assign(list, blank())
    return reload()
  }

  async function loadMore() {
    if (list.busy || list.finished || list.status === 'idle') return
    return lastPage ? loadPage(lastPage.pageNum + 1, lastPage.applied) : reload()
  }

  checkAfterLostAnswer(list)
  if (immediate) void reload()
  return list
}
