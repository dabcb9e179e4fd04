import dayjs, { type Dayjs } from 'dayjs'
import { DATE } from '@/common/dates'
import type { SummaryPeriod, TimeRange } from '@/network/http/farm-api/production/home'

const range = (start: Dayjs, end: Dayjs): TimeRange => ({
  startTime: start.format(DATE),
  endTime: end.format(DATE),
})

/** Weeks run from Monday to Sunday. */
const startOf = (period: SummaryPeriod, day: Dayjs) =>
  period === 'week' ? day.subtract((day.day() + 6) % 7, 'day') : day.startOf(period)

/** The day, week or month that holds `day`, as far as that day. */
export const periodSoFar = (period: SummaryPeriod, day = dayjs()) => range(startOf(period, day), day)

/** The whole day, week or month that holds `day`. */
export function wholePeriod(period: SummaryPeriod, day = dayjs()) {
  const start = startOf(period, day)
  return range(start, start.add(1, period).subtract(1, 'day'))
}

/** The platform's "last seven days" reach back seven days from today. */
export const lastSevenDays = (day = dayjs()) => range(day.subtract(7, 'day'), day)

/** Six calendar months, this one included. */
export const lastSixMonths = (day = dayjs()) => range(day.startOf('month').subtract(5, 'month'), day)

/** A period so far, beside the whole period before it. */
export function comparedPeriods(period: SummaryPeriod, day = dayjs()) {
  const [now, before] = [periodSoFar(period, day), wholePeriod(period, day.subtract(1, period))]
  return {
    startDay: now.startTime,
    endDay: now.endTime,
    preStartDay: before.startTime,
    preEndDay: before.endTime,
  }
}
