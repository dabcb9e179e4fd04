// The two measurements that bound a custom period, and the wheels on which their days are picked.
import dayjs, { type Dayjs } from 'dayjs'
import type { SiloLogInterval } from '@/network/http/farm-api/silo/silos.types'

export type Side = 'start' | 'end'
export type Bounds = Partial<Record<Side, SiloLogInterval>>

const REVERSED = { start: '开始日期不能大于结束日期', end: '结束日期不能小于开始日期' }
const YEARS_BACK = 5

/** Why that side cannot be given this interval. */
export function boundProblem(bounds: Bounds, side: Side, interval: SiloLogInterval): string | undefined {
  const [start, end] = side === 'start' ? [interval, bounds.end] : [bounds.start, interval]
  const isLater = (key: keyof SiloLogInterval) => !!start && !!end && dayjs(start[key]).isAfter(end[key])
  if (isLater('preLogTime') || isLater('logTime')) return REVERSED[side]
}

const wheel = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({
    value: from + index,
    text: String(from + index).padStart(2, '0'),
  }))

/** Years, months and days, none of them in the future. */
export const dayWheels = (day: Dayjs, now: Dayjs) => [
  wheel(now.year() - YEARS_BACK, now.year()),
  wheel(1, day.isSame(now, 'year') ? now.month() + 1 : 12),
  wheel(1, day.isSame(now, 'month') ? now.date() : day.daysInMonth()),
]

/** Turning a wheel puts those to its right back to their first entry. */
export function turnDay(day: Dayjs, [year = 0, month = 1, date = 1]: number[]): Dayjs {
  if (year !== day.year()) return dayjs(new Date(year, 0, 1))
  return dayjs(new Date(year, month - 1, month === day.month() + 1 ? date : 1))
}
