// What the report calendar shows and has picked, and how taps and swipes change that.
import dayjs from 'dayjs'
import { DATE, today } from '@/common/dates'

export type CalendarView = 'week' | 'month' | 'year'

/** Days are "YYYY-MM-DD". */
export interface Calendar {
  view: CalendarView
  /** A day of the week, month or year on show. */
  page: string
  /** The day last picked. */
  day: string
  /** Whether the report covers that day or, after a second tap, its month. */
  mode: 'day' | 'month'
}

export const calendarOn = (day: string): Calendar => ({ view: 'week', page: day, day, mode: 'day' })

export const isFuture = (day: string) => day > today()

/** Whole weeks from Sunday, covering the week or the month of that day. */
export function daysAround(day: string, unit: 'week' | 'month'): string[] {
  const first = dayjs(day).startOf(unit).day(0)
  const count = dayjs(day).endOf(unit).day(6).diff(first, 'day') + 1
  return Array.from({ length: count }, (_, index) => first.add(index, 'day').format(DATE))
}

/** A future day changes nothing. */
export function pickDay(calendar: Calendar, day: string): Calendar {
  if (isFuture(day)) return calendar
  return { ...calendar, day, mode: calendar.mode === 'day' && calendar.day === day ? 'month' : 'day' }
}

export const switchView = (calendar: Calendar, view: CalendarView): Calendar => ({
  ...calendar,
  view,
  page: calendar.day,
})

/** The page after a swipe, which in the week view opens the months, and the day that it picks there. */
export function turnPage(calendar: Calendar, step: 1 | -1): { turned: Calendar; picks?: string } {
  const { view, page, day } = calendar
  const unit = view === 'year' ? 'year' : 'month'
  const start = dayjs(view === 'week' ? day : page)
    .startOf(unit)
    .add(step, unit)
  const turned: Calendar = { ...calendar, view: unit, page: start.format(DATE) }
  if (unit === 'year') return { turned }
  return { turned, picks: start.isSame(today(), 'month') ? today() : turned.page }
}
