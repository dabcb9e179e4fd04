import { expect, test } from 'vitest'
import { changeText, salesFigures } from './figures'

test.each([
  [12.5, '12.5%↑'],
  [-3, '-3%↓'],
  [0, '0%'],
  [null, '-%'],
])('a change of %s reads %s', (qoq, text) => expect(changeText(qoq)).toBe(text))

test.each([
  [123456, '12.35'],
  [50000, '5.00'],
  [-1, 0],
])('an average price of %s yuan reads %s万元', (avgPrice, shown) =>
  expect(salesFigures({ avgPrice })[2]?.value).toBe(shown),
)
