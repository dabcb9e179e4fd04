import { expect, test } from 'vitest'
import { sowOfLitter, sowOfPick, totalsOf } from './weaning-rules'

test.each([
  [['1.25', 2.5], '3.75'],
  [['1.5', 2], '3.5'],
  [['0.1', '0.2'], '0.30'],
  [['', '6.', 'x'], '6'],
])('litters of %j weigh %s in all', (weights, total) => {
  const rows = weights.map((weanedWeight) => ({ earNumber: 'Y1', pigBreedingId: 1, known: {}, weanedWeight }))
  expect(totalsOf(rows)).toEqual({ pigNum: 0, pigWeight: total })
})

test('a sow picked in place of the one from the suckling archive keeps nothing of her', () => {
  const archived = { pigBreedingId: 1, earNumber: 'Y1', number: 11, pigHouseId: 5, pigHouse: '分娩一舍' }
  const first = sowOfLitter(archived)
  expect(first).toMatchObject({ weanedNumber: 11, pigHouseName: '分娩一舍' })
  expect({ ...first, ...sowOfPick({ id: 2, earNumber: 'Y2', total: 9 }) }).toEqual({
    pigBreedingId: 2,
    earNumber: 'Y2',
    number: 9,
    weanedNumber: 9,
    known: {},
  })
})
