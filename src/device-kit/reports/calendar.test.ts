/*
 * Exercises the calendar's day ranges, taps and swipes as pure functions from one state to the
 * next. The clock is held at 18 March 2026, because picking and swiping both compare with today.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { calendarOn, daysAround, pickDay, switchView, turnPage } from './calendar'

beforeEach(() => void vi.setSystemTime('2026-03-18T12:00'))
afterEach(() => void vi.useRealTimers())

// February 2026 runs from a Sunday to a Saturday, so 28 days do; August starts on a Saturday and
// ends on a Monday, which takes six weeks.
test.each([
  ['2026-03-18', 'week', 7, '2026-03-15'],
  ['2026-02-10', 'month', 28, '2026-02-01'],
  ['2026-08-31', 'month', 42, '2026-07-26'],
] as const)('%s: its %s takes %i days from %s', (day, unit, count, first) => {
  expect(daysAround(day, unit)).toHaveLength(count)
  expect(daysAround(day, unit)[0]).toBe(first)
})

// The 19th is still to come, so that tap returns the same state, and the next tap on the 17th
// counts as a second one.
test('taps on one day ask for the day, its month, and the day again; the future is never picked', () => {
  let calendar = calendarOn('2026-03-18')
  const tap = (day: string) => `${(calendar = pickDay(calendar, day)).mode} ${calendar.day.slice(8)}`
  expect(['17', '17', '17', '19', '17', '18'].map((day) => tap(`2026-03-${day}`))).toEqual([
    'day 17',
    'month 17',
    'day 17',
    'day 17',
    'month 17',
    'day 18',
  ])
})

test('a swipe turns to a month and picks its first day, or today; in the year view it picks nothing', () => {
  const back = turnPage(calendarOn('2026-03-18'), -1)
  expect(back).toMatchObject({ turned: { view: 'month', page: '2026-02-01' }, picks: '2026-02-01' })
  expect(turnPage(back.turned, 1).picks).toBe('2026-03-18')
  // No picks key at all: a swipe by year leaves the picked day alone.
  expect(turnPage(switchView(back.turned, 'year'), -1)).toEqual({
    turned: { view: 'year', page: '2025-01-01', day: '2026-03-18', mode: 'day' },
  })
})
