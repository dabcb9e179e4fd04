import { LunarYear } from 'tyme4ts'
import { expect, test } from 'vitest'
import { lunarText } from './lunar'

test('the table agrees with a calendar library on every month, and on every day of a leap year', () => {
  for (let year = 1900; year <= 2100; year++)
    for (const month of LunarYear.fromYear(year).getMonths()) {
      const first = month.getFirstJulianDay().getSolarDay()
      const later = year === 2025 ? month.getDays().slice(1) : []
      const names = [month, ...later].map((named) => named.getName())
      const ours = names.map((_, after) =>
        lunarText(first.getYear(), first.getMonth(), first.getDay() + after),
      )
      expect(ours, String(first)).toEqual(names)
    }
})

test('days beyond the table have no lunar name', () => {
  expect([lunarText(1900, 1, 30), lunarText(2102, 1, 1)]).toEqual(['', ''])
})
