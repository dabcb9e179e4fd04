import { expect, test } from 'vitest'
import { toggleHouse } from './house-choice'
import { capacityMask, towerEdit } from './tower-settings'

test.each([
  ['12.', '12'],
  ['007', '7'],
  ['12.50', '12.5'],
  ['12.345', '12.34'],
  ['101', '101'],
  ['9a', '9'],
  ['.', ''],
])('the capacity %s becomes %s', (typed, shown) => expect(capacityMask(typed)).toBe(shown))

test.each([
  [{ houses: '' }, '请选择关联栋舍'],
  [{ capacity: '101' }, '请输入0-100的料塔规格'],
  [{ capacity: '' }, undefined],
])('a tower with %o is refused with %s', (change, problem) => {
  expect(towerEdit.problem({ id: 1, name: '1号塔', houses: '妊娠一舍', warning: 0, ...change })).toBe(problem)
})

test.each([
  [['2'], '1', ['2', '1']],
  [['2', '1'], '2', ['1']],
  [['2', '1'], 'ZZLT', ['ZZLT']],
  [['ZZLT'], '1', ['1']],
  [['ZZLT'], 'ZZLT', []],
])('with %j chosen, a tap on %s leaves %j', (chosen, id, left) =>
  expect(toggleHouse(chosen, id)).toEqual(left),
)
