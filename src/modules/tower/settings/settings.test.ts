import { expect, test } from 'vitest'
import { toggleHouse } from './house-choice'
import { towerEdit } from './tower-settings'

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
