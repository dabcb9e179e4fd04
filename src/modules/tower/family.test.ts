import { expect, test } from 'vitest'
import { fillBand } from './family'

test('a fill level is drawn in bands of ten', () => {
  const levels = [null, 'x', 0, -3, 5, 19.9, '20', 99.9, 100, 120]
  expect(levels.map(fillBand)).toEqual([0, 0, 0, 10, 10, 10, 20, 90, 100, 100])
})
