import { expect, test } from 'vitest'
import { isWholeShare, makeWholeDay, spacingProblem, spanProblem } from './time-rules'

test('starts lie 40 minutes apart, counted within the day', () => {
  const isRefused = (start: string) => !!spacingProblem(start, ['', '08:00', '23:50'])
  expect(['07:20', '07:21', '08:39', '08:40', '00:10'].filter(isRefused)).toEqual(['07:21', '08:39'])
})

test.each([
  ['09:00', 'start', 0, '开始时间不能大于等于结束时间'],
  ['08:59', 'end', 0, '结束时间不能小于等于开始时间'],
  ['09:01', 'end', 0, false],
  ['09:05', 'start', 5, '时间段间隔不能小于5分钟'],
  ['09:06', 'end', 5, false],
] as const)('a window from 09:00 to %s', (end, picked, longerThan, problem) => {
  expect(spanProblem({ start: '09:00', end }, picked, longerThan)).toBe(problem)
})

test('shares', () => {
  expect(['', '0', '1', '5.0', '100', '101'].filter(isWholeShare)).toEqual(['1', '100'])
  expect(makeWholeDay(['33.4', 33.3, '33.3'])).toBe(true)
  expect(makeWholeDay([33.33, 33.33, 33.33])).toBe(false)
})
