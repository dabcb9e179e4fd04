import { expect, test } from 'vitest'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { matingsOf, toMatingRow } from './batch-mating'

test('shared services go to every sow, without their names and in place of her own', () => {
  const rows = [1, 2].map((id) => ({
    ...toMatingRow({ id, earNumber: `Y${id}` } as PigBreeding),
    own: { secondType: 2 },
  }))
  expect(
    matingsOf(rows, '2026-03-01', { type: 1, typeStr: '人工授精', boarId: 9, boarIdStr: 'CJ01' }),
  ).toEqual([
    { pigBreedingId: 1, earNumber: 'Y1', matingDate: '2026-03-01', type: 1, boarId: 9 },
    { pigBreedingId: 2, earNumber: 'Y2', matingDate: '2026-03-01', type: 1, boarId: 9 },
  ])
})
