import type { Id } from '@/common/values'
import type { Figure, ReportQuery } from '@/network/http/farm-api/devices.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'

export type ReportPeriod = Omit<ReportQuery, 'towerId'>

/** The `status` of a tower's report row. Any other means that the stock did not change. */
export const Flow = { Added: 1, Used: -1 } as const

/** The tabs of a report that tells what was added from what was used. */
export const FLOW_WAYS = [
  { text: '全部', way: '2' },
  { text: '加料', way: '1' },
  { text: '用料', way: '0' },
]

/** Tonnes. */
export interface PeriodTotals {
  added?: Figure
  used?: Figure
}

/** A family's reports of what went in and out. */
export interface ReportFamily<Row> {
  title: string
  /** The boards' words for the two directions. */
  words: Record<keyof PeriodTotals, string>
  /** What the boards call a month other than the current one. */
  pastMonth: string
  /** Stands in for a total that is missing. @default "--" */
  placeholder?: string
  loadTotals(id: Id, period: ReportPeriod): Promise<FarmResult<PeriodTotals>>
  /** The totals are read with every first page, which fails with them. Otherwise once for each period. */
  joinsTotals?: boolean
  /** One list for each; several stand under tabs. */
  ways: { text: string; way: string }[]
  /** A tab loads only once it is visited. */
  lazy?: boolean
  /** A tab is read again whenever it is chosen, and with the totals whenever the page comes back. */
  rereads?: boolean
  pageSize: number
  loadRows(id: Id, period: ReportPeriod, way: string, paging: Paging): Promise<FarmResult<Page<Row>>>
  openCustomPeriod(id: Id): unknown
  /** Why a custom period cannot be asked for. */
  periodProblem?(start: string, end: string): string | undefined
}

/** What a report hands to the slot that draws a row. */
export interface RowSlot<Row> {
  row: Row
  /** Reads the totals and the rows in view again, as an entered weighbridge ticket changes both. */
  reload: () => Promise<void>
}

/** What the boards' titles begin with. `today` comes from `useToday`, as a report may be left open overnight. */
export function periodName({ type, time }: ReportPeriod, pastMonth: string, today: string): string {
  if (type === 'default') return '总'
  if (type === 'day') return time === today ? '今日' : '当日'
  return time.slice(0, 7) === today.slice(0, 7) ? '本月' : pastMonth
}
