import { reactive } from 'vue'
import { deepCopy } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import type { FreshState } from '../state/fresh'
import { checkAfterLostAnswer, statusOf, whileLoading } from '../state/load-state'
import { useLatest } from '../state/use-latest'

export interface PagingOptions<Row, Filter> {
  /** Load the first page at once. @default true */
  immediate?: boolean
  /**
   * A reload reads all the pages that are loaded, and changes no row before the last has arrived: for rows that the
   * user works through, or comes back to. Without it the list goes back to its first page. @default false
   */
  keepsPlace?: boolean
  /**
   * Load again when a write's answer was lost, as the rows may tell how it went. Not for a feed: the next answer names
   * other rows, and would take away what the user is looking at. @default true
   */
  checksWrites?: boolean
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
  /** How many of those were no reload in place, so that the user belongs at their top. */
  openings: number
  /**
   * Loads the first page again, or with `keepsPlace` all that are loaded. The rows stay until then, and the list is
   * as it was if it fails.
   */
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
  {
    immediate = true,
    keepsPlace = false,
    checksWrites = true,
    filter,
    onPage,
    onError,
  }: PagingOptions<Row, Filter>,
): PagedListState<Row> {
  const nextTurn = useLatest()
  const blank = () => ({ rows: [], total: 0, finished: false, status: 'idle', message: '' })
  const verbs = { reload, restart, loadMore }
  const list = reactive({
    ...blank(),
    fresh: false,
    busy: false,
    generation: 0,
    openings: 0,
    ...verbs,
  }) as PagedListState<Row>
  let lastPage: { pageNum: number; applied: Filter } | undefined

  async function loadPages(first: number, last: number, applied: Filter, isInPlace = true) {
    const isCurrent = nextTurn()
    list.busy = true
    if (first === 1) list.fresh = false
    list.status = whileLoading(list.status)
    const pageNums = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    const results = await Promise.all(pageNums.map((pageNum) => load(pageNum, applied)))
    if (!isCurrent()) return
    const result = results.find((each) => statusOf(each) !== 'content') ?? results[0]!
    list.busy = false
    list.status = statusOf(result)
    list.message = result.msg
    if (list.status === 'content') {
      if (!isInPlace) list.openings++
      addPages(first, applied, results)
    } else onError?.(result.msg)
    return result
  }

  function addPages(first: number, applied: Filter, results: FarmResult<Data>[]) {
    for (const [index, { data }] of results.entries()) {
      lastPage = { pageNum: first + index, applied }
      addPage(lastPage.pageNum, data)
      if (list.finished) return
    }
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
    const applied = deepCopy(filter?.()) as Filter
    // A place in the answer to one question means nothing in that to another.
    const isSame = !!lastPage && JSON.stringify(applied) === JSON.stringify(lastPage.applied)
    const loaded = keepsPlace && isSame ? lastPage?.pageNum : undefined
    return loadPages(1, loaded ?? 1, applied, !!loaded)
  }

  function restart() {
    lastPage = undefined
    Object.assign(list, blank())
    return reload()
  }

  async function loadMore() {
    if (list.busy || list.finished || list.status === 'idle') return
    if (!lastPage) return reload()
    const next = lastPage.pageNum + 1
    return loadPages(next, next, lastPage.applied)
  }

  if (checksWrites) checkAfterLostAnswer(list)
  if (immediate) void reload()
  return list
}
