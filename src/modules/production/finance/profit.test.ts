import { expect, test } from 'vitest'
import { today } from '@/common/dates'
import { compositionFigures, daysSoFar, monthProfitFigures, yearProfitFigures } from './profit'

test('a past month runs to its last day, the running one to today', () => {
  expect(daysSoFar('2024-02')).toEqual({ startTime: '2024-02-01', endTime: '2024-02-29' })
  expect(daysSoFar(today().slice(0, 7)).endTime).toBe(today())
})

test('only an amount has a sign', () => {
  const monthDataVOList = [12.5, 0, null].map((money) => ({ typeName: '饲料', money }))
  const figures = compositionFigures({ total: 12.5, monthDataVOList }, 'expenditure', 'month')
  expect(figures?.rows.map(({ cells }) => cells[1])).toEqual(['-12.5', '0', ''])
  expect(compositionFigures({ total: 0 }, 'income', 'year')).toBeUndefined()
})

test('breaking even has no ratio in a month, and counts as a loss in a year', () => {
  expect(monthProfitFigures({ profit: 0, ratio: 0, flag: null }, '2024-03').rows).toEqual([
    { cells: ['--%', '--'], tone: 'neutral' },
  ])
  const statisticsMonthTotalVOList = [{ month: '2024-03', ratio: 0, profit: 0 }]
  expect(yearProfitFigures({ total: 0, statisticsMonthTotalVOList }, '2024')).toMatchObject({
    caption: '统计时间 2024-01-01 至 2024-12-31',
    rows: [{ cells: ['03月', '0.00%', '--'], tone: 'expenditure' }],
  })
})
