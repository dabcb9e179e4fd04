import { expect, test } from 'vitest'
import { dailyProblem, emptyEntry, saleProblem } from './report-entries'

const feed = { feedId: 1, name: '育肥大猪料', weight: '2.5' }
const sale = { ...feed, handTotal: '800', predictSellDay: '10', appetite: '2.8' }

test.each([
  [[feed, feed], undefined],
  [[feed, emptyEntry()], '请选择饲料名称！'],
  [[feed, { ...feed, weight: '0' }, emptyEntry()], '请输入报料重量！'],
])('a daily report stops at its first unfinished entry (%#)', (entries, problem) => {
  expect(dailyProblem(entries)).toBe(problem)
})

test.each([
  [{}, undefined],
  [{ name: '', handTotal: '' }, '请选择饲料名称！'],
  [{ handTotal: '0', predictSellDay: '' }, '请输入总存栏！'],
  [{ predictSellDay: '', appetite: '' }, '请输入预计卖猪天数！'],
  [{ appetite: '0.0', weight: '' }, '请输入采食量！'],
  [{ weight: '' }, '请输入正确的报料重量！'],
])('a sale report with %o', (changes, problem) => {
  expect(saleProblem({ ...sale, ...changes })).toBe(problem)
})
