import { reactive } from 'vue'
import { deepCopy, hasValue, isRecord } from '@/common/values'
import { joinFarmRequests, type FarmResult } from '@/network/http/farm-result'
import type { FreshState } from '../state/fresh'
import { statusOf } from '../state/load-state'
import { newFreshState, useLoader } from '../state/use-loader'
import { rowKeys } from './row-key'

export interface PagingOptions<Row, Filter> {
  /** Load the first page at once. @default true */
  immediate?: boolean
  /**
   * Each answer names other rows than the last, so the list is read again only when the user asks: a reload would take
   * away what he is looking at. @default false
   */
  isFeed?: boolean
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
  /** As the server counts them, but no fewer than are loaded. */
  total: number
  /** The rows answer an earlier filter, since the answer to the one in force has not come. */
  isSuperseded: boolean
  /** There is no further page. */
  finished: boolean
  /** How many first pages have arrived. */
  generation: number
  /** How many of those answered another question than the one before, so that the user belongs at their top. */
  openings: number
  /**
   * Reads all the loaded pages again, and changes no row before the last has arrived. Under another filter it does as
   * `refresh`.
   */
  reload(): Promise<FarmResult | undefined>
  /** Goes back to the first page. The rows stay until it has come. */
  refresh(): Promise<FarmResult | undefined>
  /** Empties the list and loads its first page: for rows that must not stand under a new search, sort or tab. */
  restart(): Promise<FarmResult | undefined>
  /**
   * Loads the page after the last one that arrived, and those before it too if they may be out of date. Its failure
   * leaves the rows as they are.
   */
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

const hasId = (row: unknown) => isRecord(row) && hasValue(row.id)

/** Several rows share an id, so it names something else, such as their owner. */
function shareIds(rows: readonly unknown[]): boolean {
  const ids = rows.filter(hasId).map((row) => String((row as { id: unknown }).id))
  return new Set(ids).size < ids.length
}

/** By which a page is known again: its rows' keys, or all that they hold where several share an id. */
const contentOf = (rows: readonly unknown[]) => JSON.stringify(shareIds(rows) ? rows : rowKeys(rows))

/** The core of every list that loads page by page: one request at a time, and a reload supersedes it. */
export function usePaging<Row, Filter, Data>(
  { load, read }: PageSource<Row, Filter, Data>,
  { immediate = true, isFeed = false, filter, onPage, onError }: PagingOptions<Row, Filter>,
): PagedListState<Row> {
  const blank = () => ({ rows: [], total: 0, finished: false, isSuperseded: false })
  const verbs = { reload, refresh, restart, loadMore }
  const list = reactive({
    ...newFreshState(),
    ...blank(),
    generation: 0,
    openings: 0,
    ...verbs,
  }) as PagedListState<Row>
  /** What the user asked for has not come yet. */
  let isOpening = false
  const run = useLoader(list, { hasContent: () => list.rows.length > 0, clear }, { isFeed })
  let lastPage: { pageNum: number; applied: Filter } | undefined
  /** What each of the loaded pages held when it came, and each of its rows. */
  const contents = new Set<string>()
  /** No page so far has held an id twice. Where rows share one, two that are alike are two records. */
  let isNamed = true

  async function loadPages(first: number, last: number, applied: Filter, isNewQuestion: boolean) {
    if (first === 1) {
      list.fresh = false
      isOpening ||= isNewQuestion
      list.isSuperseded = !!lastPage && !isSameFilter(applied, lastPage.applied)
    }
    const pageNums = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    const result = await run({
      request: () => joinFarmRequests(pageNums.map((pageNum) => load(pageNum, applied))),
      isNewQuestion,
      accept(pages) {
        list.isSuperseded = false
        if (isOpening) list.openings++
        isOpening = false
        for (const [index, data] of (pages ?? []).entries()) {
          lastPage = { pageNum: first + index, applied }
          addPage(lastPage.pageNum, data)
          if (list.finished) return
        }
      },
    })
    if (result && statusOf(result) !== 'content') onError?.(result.msg)
    return result
  }

  function addPage(pageNum: number, data: Data | null | undefined) {
    if (pageNum === 1) {
      list.rows = []
      list.generation++
      contents.clear()
      isNamed = true
    }
    const rowsBefore = list.rows.length
    const { rows, total, isLast } = read(data, { pageNum, rowsBefore })
    // Some endpoints answer every page alike, and some answer one past the last with the last or the first. But while
    // more rows are due, those without an id may be other events of the same devices.
    const records = rows.map((row) => JSON.stringify(row))
    const whole = `[${records.join()}]`
    const isKnownByKeys = rows.some(hasId) || !(Number(total) > rowsBefore)
    const isRepeated = contents.has(isKnownByKeys ? contentOf(rows) : whole)
    isNamed &&= !shareIds(rows)
    // A record that somebody adds meanwhile pushes the last row of one page onto the next.
    const isNew = (row: Row, index: number) => !(isNamed && hasId(row) && contents.has(records[index]!))
    if (!isRepeated) list.rows.push(...rows.filter(isNew))
    for (const content of [contentOf(rows), whole, ...records]) contents.add(content)
    // A whole page of new records pushes the page before into this one.
    const hasGrown = Number(total) > list.total
    list.total = Math.max(Number(total) || 0, list.rows.length)
    list.finished = isLast || (isRepeated && !hasGrown)
    onPage?.(list.rows.slice(rowsBefore), pageNum)
  }

  const isSameFilter = (one: Filter, other: Filter) => JSON.stringify(one) === JSON.stringify(other)
  const filterNow = () => deepCopy(filter?.()) as Filter

  function reload() {
    const applied = filterNow()
    // A place in the answer to one question means nothing in that to another.
    const isSame = !!lastPage && isSameFilter(applied, lastPage.applied)
    return loadPages(1, isSame ? lastPage!.pageNum : 1, applied, !isSame)
  }

  function refresh() {
    return loadPages(1, 1, filterNow(), true)
  }

  function clear() {
    lastPage = undefined
    Object.assign(list, blank())
  }

  function restart() {
    Object.assign(list, newFreshState())
    clear()
    return refresh()
  }

  async function loadMore() {
    if (list.busy || list.finished || list.status === 'idle') return
    if (!lastPage) return reload()
    const next = lastPage.pageNum + 1
    return loadPages(list.fresh && !list.outdated ? next : 1, next, lastPage.applied, false)
  }

  if (immediate) void reload()
  return list
}
