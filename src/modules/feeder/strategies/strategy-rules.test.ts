import { describe, expect, test } from 'vitest'
import type { AgeStage, FreeStage } from '@/network/http/farm-api/feeder/strategies.types'
import { ageProblem } from './age-rules'
import { capProblem, dropsProblem, freeEatingProblem, newStage, newWindow } from './free-eating-rules'
import { detailOf, newTimer, prenatalProblem, storedRation, templateRation } from './prenatal-rules'

const MORNING = { startTimePoint: '08:00', endTimePoint: '09:00' }

describe('before farrowing', () => {
  const byGrade = (ratio: string | number) =>
    templateRation({
      name: '按体况',
      strategyMode: 1,
      detail: [2, 1, 5, 6].map((backFat) => ({ backFat, feedWeight: backFat * 1000, ratio })),
    })
  const timer = (feedPercentage: number) => ({
    ...newTimer(),
    timers: '08:00',
    timersEnd: '09:00',
    feedPercentage,
  })

  test('a group is fed as its first grade, and unknown grades are dropped', () => {
    expect(detailOf(byGrade(0))).toEqual([
      { backFat: 1, feedWeight: 1000, ratio: '' },
      { backFat: 2, feedWeight: 1000, ratio: '' },
      { backFat: 5, feedWeight: 5000, ratio: '' },
    ])
  })

  test('a template starts at its second amount, and a stored strategy keeps its own', () => {
    const template = { name: '统一', strategyMode: 0, detail: [{ feedWeight: 2750 }, { feedWeight: 3000 }] }
    expect([templateRation(template).amount, storedRation(template).amount]).toEqual([3000, 2750])
  })

  test.each([
    ['', [30, 30, 40], false],
    ['', [30, 30, 30], '累计饲喂比例不等于100%，请重新设置饲喂比例'],
    ['', [], '请设置饲喂时间'],
    ['0.0', [100], '体况1-2的水料比不能为0'],
    ['5.', [100], '体况1-2的水料比格式最大为9.99'],
  ])('ratio "%s" with shares %j', (ratio, shares, problem) => {
    const ration = { ...byGrade(1), groups: [{ grades: [1, 2], feedWeight: 3000, ratio }] }
    expect(prenatalProblem(ration, shares.map(timer))).toBe(problem)
  })
})

describe('free eating', () => {
  const stage = (change: Partial<FreeStage>): FreeStage => ({
    stageStart: 3,
    stageEnd: '',
    times: [MORNING],
    ...change,
  })

  test.each([
    [[stage({})], undefined],
    [[stage({}), stage({})], '请输入结束天数'],
    [[stage({ stageEnd: '0' })], '结束天数不能为0'],
    [[stage({ times: [{ ...MORNING, startTimePoint: '' }] })], '请设置产后第3天的饲喂开始时间'],
    [[stage({ stageEnd: 7, times: [{ ...MORNING, endTimePoint: '' }] })], '请设置产后第3至7天的饲喂结束时间'],
  ])('stages %#', (stages, problem) => expect(freeEatingProblem('夏季', stages)).toBe(problem))

  test('a new stage is saved only once its drops have amounts', () => {
    const drops = [{ count: 1, feedWeight: 150 }]
    const first = stage({ stageEnd: 7, times: [{ ...MORNING, id: 1, freedomFeedDetail: drops }] })
    const times = newStage([first]).times.map((window) => ({ ...window, ...MORNING }))
    const problem = () => freeEatingProblem('夏季', [first, stage({ stageStart: 8, times })])
    expect(problem()).toBe('请设置产后第8天的下料配置')
    times[0]!.freedomFeedDetail = drops
    expect(problem()).toBeFalsy()
  })

  test('a new window has the drops of the first, at the usual amounts', () => {
    const freedomFeedDetail = [1, 2, 999].map((count) => ({ count, feedWeight: 1 }))
    const drops = newWindow(stage({ times: [{ ...MORNING, freedomFeedDetail }] })).freedomFeedDetail
    expect(drops?.map(({ feedWeight, feedWater }) => `${feedWeight}/${feedWater}`)).toEqual([
      '150/',
      '800/800',
      '200/200',
    ])
  })

  test.each([
    [{ feedThreshold: 3001 }, {}, '下料总上限不能超过3000'],
    [{ feedWeight: 0 }, {}, '第1次 饲喂量不能为0'],
    [{}, { feedWeight: '' }, '请输入时间段剩余时间饲喂量'],
    [{}, { feedWater: '0' }, '时间段剩余时间下水量不能为0'],
    [{}, {}, undefined],
  ])('drops %j, %j', (first, last, problem) => {
    const drop = { count: 1, feedThreshold: 3000, feedWeight: 3000, feedWater: '' }
    expect(
      capProblem({ ...drop, ...first }) ||
        dropsProblem([
          { ...drop, ...first },
          { ...drop, ...last },
        ]),
    ).toBe(problem)
  })
})

describe('by age', () => {
  const stage = (feedWeightRatio: string, ratio = ''): AgeStage => ({
    stageStart: 8,
    stageEnd: '',
    feedWeight: 3000,
    times: [{ ...MORNING, feedWeightRatio, ratio }],
  })

  test.each([
    [{ endParity: '' }, stage('100'), '请输入结束胎次'],
    [{ endParity: '', parityType: '2' }, stage('100'), undefined],
    [{ endParity: '0' }, stage('100'), '胎次不能为0，且最大为99'],
    [{}, stage(''), '请设置产后第8天的饲喂比例'],
    [{}, stage('100', '2.'), '产后第8天的水料比不能为0'],
    [{}, stage('90'), '累计饲喂比例不等于100%，请重新设置饲喂比例'],
  ])('strategy %#', (parities, only, problem) => {
    expect(ageProblem({ startParity: 3, endParity: 5, ...parities }, [only])).toBe(problem)
  })
})
