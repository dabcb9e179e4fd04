/*
 * Checks the mall's wording of counts, elapsed time, countdowns and prices, mostly at the values
 * where the result changes form.
 */
import { expect, it } from 'vitest'
import { shownPrice } from './display/prices'
import { timeLeft } from './display/time-left'
import { formatCount, getDateDiff } from './formats'

it('shortens counts from ten thousand on', () => {
  expect([undefined, 9999, 12345, 15000].map((count) => formatCount(count, 'w'))).toEqual([
    '0',
    '9999',
    '1.23w',
    '1.50w',
  ])
})

// A span must be exceeded, not just reached: exactly 60 seconds is still "刚刚", and exactly 7 days
// is still counted in days. 30 days gives floor(30 / 7) = 4 weeks.
it.each([
  [60, '刚刚'],
  [90, '1分钟前'],
  [36 * 3600, '1天前'],
  [7 * 86_400, '7天前'],
  [30 * 86_400, '4周前'],
  [45 * 86_400, '1月前'],
  [100 * 86_400, '2025-3-5'],
])('words %i seconds ago as %s', (seconds, text) => {
  expect(getDateDiff('2025-03-05 08:00:00', new Date(2025, 2, 5, 8).getTime() + seconds * 1000)).toBe(text)
})

it('splits the time left, with or without days', () => {
  // 90061 is 86400 + 3600 + 60 + 1: one of each unit.
  expect(timeLeft(90_061, true)).toEqual({ days: 1, clock: ['01', '01', '01'] })
  expect(timeLeft(90_061, false)).toEqual({ days: 0, clock: ['25', '01', '01'] })
})

it.each([
  [{ groupPrice: 7 }, true, 'all', { figure: 7 }],
  [{ groupPrice: '0.00' }, true, 'paid', { figure: 9, note: 'badge' }],
  [{}, false, 'all', { figure: 10, note: 'hint' }],
  [{}, false, 'paid', { figure: 10 }],
  [{ isPaidMember: false }, true, 'all', { figure: 10 }],
])('prices %o for member %s, shown to %s', (goods, userIsPaidMember, paidMemberPriceDisplay, shown) => {
  // The row's `goods` come last to override these defaults.
  const prices = { price: 10, vipPrice: 9, isPaidMember: true, ...goods }
  expect(shownPrice(prices, { userIsPaidMember, paidMemberPriceDisplay })).toEqual(shown)
})
