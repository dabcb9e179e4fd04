import { expect, test } from 'vitest'
import { dateProblem, dayAgeOf, earNumberProblem, normalise, sizedEarNumbers } from './entry-rules'

const common = { approachTime: '2024-06-01', operatorId: 1, birthDate: '', type: 2, parity: '3' }
const filled = {
  ...common,
  matedOn: '2024-01-02',
  checkedOn: '2024-01-01',
  farrowedOn: '2024-04-25',
  weanedOn: '2024-05-20',
  healthyNumber: '11',
}

test.each([
  ['a boar', { type: 1, pigStatus: 6 }, { pigStatus: 1, parity: 0 }],
  ['a gilt', { pigStatus: 1 }, { parity: 0 }],
  ['a mated sow', { pigStatus: 2 }, { statusTime: filled.matedOn }],
  ['a pregnant sow', { pigStatus: 6 }, { statusTime: filled.checkedOn, matingDate: filled.matedOn }],
  ['a nursing sow', { pigStatus: 7 }, { statusTime: filled.farrowedOn, healthyNumber: '11' }],
  ['a weaned sow', { pigStatus: 8 }, { statusTime: filled.weanedOn }],
])('%s is sent without the values that the form hides', (_, chosen, sent) => {
  const hidden = { statusTime: '', matingDate: '' }
  expect(normalise({ ...filled, ...chosen })).toEqual({ ...common, ...chosen, ...hidden, ...sent })
})

test.each([
  [{ pigStatus: 3 }, '配种日期不能大于妊检日期'],
  [{ pigStatus: 3, matedOn: filled.checkedOn }, false],
  [{ pigStatus: 7 }, false],
  [{ pigStatus: 3, type: 1 }, false],
])('the order of the dates counts only while both are shown: %o', (chosen, problem) => {
  expect(dateProblem({ ...filled, ...chosen })).toBe(problem)
})

test.each([
  ['240', 2, '240'],
  ['240', 1, '240'],
  [365, 2, 365],
  [365, 1, ''],
  ['', 2, 365],
])('an age of %j under the state %i becomes %j', (dayAge, pigStatus, filledIn) => {
  expect(dayAgeOf({ dayAge, pigStatus })).toBe(filledIn)
})

test.each([
  ['2', ['A', 'B']],
  ['4', ['A', 'B', 'C', '']],
  ['', []],
  ['999999', ['A', 'B', 'C']],
])('the ear numbers follow a count of "%s"', (num, sized) => {
  expect(sizedEarNumbers({ num, earNumberList: ['A', 'B', 'C'] })).toEqual(sized)
})

test('an empty ear number is reported before a repeated one', () => {
  expect(
    [
      ['A', 'A', ' '],
      ['A', 'B', 'A'],
      ['A', 'a'],
    ].map(earNumberProblem),
  ).toEqual(['耳号不能为空', '存在重复耳号', undefined])
})
