import { expect, test } from 'vitest'
import { percentOfTarget, weekMaximum } from './usage'

test.each([
  { feed: [3, '12.5'], water: [4, 9], maximum: 12.5 },
  { feed: [3], water: [40], maximum: 40 },
  { feed: [0, null], water: [], maximum: 1.5 },
])('the week’s chart is as high as its highest value: $maximum', ({ feed, water, maximum }) => {
  const weekUsageFeed = feed.map((value) => ({ time: '2026-01-01', value }))
  expect(weekMaximum({ weekUsageFeed, weekUsageWater: water.map((value) => ({ value })) })).toBe(maximum)
})

test.each([
  ['4.2', '6', 70],
  [9, 6, 150],
  [1, 3, 33.33],
  [5, 0, 0],
  [null, 6, 0],
])('%s of %s is %s percent', (current, target, percent) => {
  expect(percentOfTarget(current, target)).toBe(percent)
})
