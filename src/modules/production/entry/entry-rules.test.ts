import { expect, test } from 'vitest'
import {
  datesOf,
  dateProblem,
  earNumberProblem,
  isParity,
  normalise,
  sizedEarNumbers,
  statusPresets,
} from './entry-rules'

const filled = {
  approachTime: '2024-06-01',
  operatorId: 1,
  birthDate: '',
  type: 2,
  parity: '3',
  matingDate: '2024-05-02',
  statusTime: '2024-05-01',
  healthyNumber: '11',
}

test.each([
  [
    'a boar',
    { type: 1, pigStatus: 6 },
    { pigStatus: 1, parity: 0, matingDate: '', statusTime: '', healthyNumber: '' },
  ],
  ['a gilt', { pigStatus: 1 }, { parity: 0, matingDate: '', statusTime: '', healthyNumber: '' }],
  ['a mated sow', { pigStatus: 2 }, { matingDate: '', healthyNumber: '' }],
  ['a pregnant sow', { pigStatus: 6 }, { healthyNumber: '' }],
  ['a nursing sow', { pigStatus: 7 }, { matingDate: '' }],
  ['a weaned sow', { pigStatus: 8 }, { matingDate: '', healthyNumber: '' }],
])('%s is sent without the values that the form hides', (_, chosen, changed) => {
  const entry = Object.freeze({ ...filled, ...chosen })
  expect(normalise(entry)).toEqual({ ...entry, ...changed })
})

test.each([
  [{ pigStatus: 3 }, '配种日期不能大于妊检日期'],
  [{ pigStatus: 3, matingDate: '2024-05-01' }, false],
  [{ pigStatus: 7 }, false],
  [{ pigStatus: 3, type: 1 }, false],
])('the order of the dates counts only while both are shown: %o', (chosen, problem) => {
  expect(dateProblem({ ...filled, ...chosen })).toBe(problem)
})

test.each([
  [
    'was typed',
    { dayAge: '240', parity: '3' },
    { dayAge: '240', parity: '3' },
    { dayAge: '240', parity: '3' },
  ],
  ['was filled in', { dayAge: 365, parity: 1 }, { dayAge: 365, parity: 1 }, { dayAge: '', parity: '' }],
])('another state keeps only what %s', (_, entry, mated, reserve) => {
  const day = '2024-06-01'
  const dates = { matingDate: day, statusTime: day }
  expect(statusPresets({ ...entry, pigStatus: 2 }, day, {})).toEqual({ ...mated, ...dates })
  expect(statusPresets({ ...entry, pigStatus: 1 }, day, {})).toEqual({
    ...reserve,
    matingDate: '',
    statusTime: '',
  })
})

test.each([
  ['another result of her check', 4, 6, { matingDate: '2024-03-01', statusTime: '2024-04-01' }],
  ['mated after all', 6, 2, { statusTime: '2024-03-01' }],
  ['checked by now', 2, 6, { matingDate: '2024-04-01', statusTime: '2024-06-01' }],
  ['farrowed by now', 6, 7, { statusTime: '2024-06-01' }],
])('another state keeps the dates that it asks for too: %s', (_, pigStatus, next, kept) => {
  const sow = { type: 2, pigStatus, matingDate: '2024-03-01', statusTime: '2024-04-01' }
  expect(statusPresets({ ...sow, pigStatus: next }, '2024-06-01', datesOf(sow))).toMatchObject(kept)
})

test('a parity runs from 0 to 100', () => {
  expect(['', '0', '99', '100', '101', '05', '1.', '-1'].filter(isParity)).toEqual(['', '0', '99', '100'])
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
