import { expect, test } from 'vitest'
import { numToStr, totalNum } from './intake'

const group = { pigPorkStockId: 1, groupName: 'YF1', porkNumber: 10, dayAge: 90 }

test.each([
  [['0.1', '0.7'], '0.80'],
  [['1.1', '2.2', undefined, ''], '3.30'],
  [['10.', '0.29'], '10.29'],
])('intakes of %j add up to %s', (typed, total) => {
  expect(totalNum(typed.map((actualFeedIntake) => ({ ...group, actualFeedIntake })))).toBe(total)
})

test('a recorded figure is padded to two decimals and never cut', () => {
  expect([7, 7.5, 7.125, 0].map(numToStr)).toEqual(['7.00', '7.50', '7.125', undefined])
})
