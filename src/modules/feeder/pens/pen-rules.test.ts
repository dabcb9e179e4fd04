import { expect, test } from 'vitest'
import { correctionProblem, lacksBackFat, weightProblem } from './pen-rules'

test.each([
  [{ earNumber: 'Y1', stageType: 1, backFat: 0 }, true],
  [{ earNumber: 'Y1', stageType: 1, backFat: null }, true],
  [{ earNumber: 'Y1', stageType: 1, backFat: 3 }, false],
  [{ earNumber: 'Y1', stageType: 2 }, false],
  [{ earNumber: '', stageType: 1 }, false],
])('%o lacks its backfat: %s', (pen, lacks) => expect(lacksBackFat(pen)).toBe(lacks))

test('the calibration weight runs from 20 to 50', () => {
  expect([undefined, '', 19, '20', 50, '51'].filter((grams) => !weightProblem(grams))).toEqual(['20', 50])
})

test.each([
  ['', '', '请输入修正喂料量'],
  ['65.5', '', '修正喂料量不能超过65kg'],
  ['65', '', '请输入修正喂料水量'],
  ['65', '66', '修正喂料水量不能超过65kg'],
  ['65', '65', undefined],
])('feed "%s" and water "%s": %s', (targetFeed, targetWater, problem) => {
  expect(correctionProblem({ targetFeed, targetWater })).toBe(problem)
})
