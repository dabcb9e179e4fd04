import { expect, test } from 'vitest'
import { penRefusal } from './pen-refusal'

const TAKEN = '该01栏位已被选中，请重新选择'

test.each([
  ['given to a sow', { inPigHouseColumnsId: '7' }, TAKEN],
  ['given to a litter', { inPigHouseColumnsId: 8, inPigHouseColumnsIdChild: 7 }, TAKEN],
  [
    'whose code a row holds in another house',
    { inPigHouseColumnsId: 8, inPigHouseColumnsIdStr: '01' },
    undefined,
  ],
  [
    'whose code a row without ids holds',
    { inPigHouseColumnsId: '', inPigHouseColumnsIdChildStr: '01' },
    TAKEN,
  ],
  ['that no row holds', {}, undefined],
])('a free pen %s', (_case, row, refusal) => {
  expect(penRefusal({ id: 7, code: '01' }, [row])).toBe(refusal)
})
