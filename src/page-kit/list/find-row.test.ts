import { expect, test, vi } from 'vitest'
import type { Paging } from '@/network/http/farm-api/types'
import { success } from '@/network/http/farm-result'
import { findRow } from './find-row'

const stored = Array.from({ length: 250 }, (_, id) => ({ id }))

test.each([
  ['counts all', 100, 250],
  ['counts only the page', 100, 100],
  ['is missing', 100, undefined],
  ['counts all, of pages cut to 50', 50, 250],
])('finds a record far down the list, whose total %s', async (_, size, total) => {
  const load = ({ pageNum }: Paging) =>
    Promise.resolve(success({ rows: stored.slice((pageNum - 1) * size, pageNum * size), total }))
  expect((await findRow(load, ({ id }) => id === 240)).data).toEqual({ id: 240 })
  expect(await findRow(load, ({ id }) => id === 999)).toMatchObject({ isOk: true, data: undefined })
})

test('ends where the platform answers past the last page with the last', async () => {
  const rows = stored.slice(0, 100)
  const load = vi.fn(() => Promise.resolve(success({ rows, total: 100 })))
  expect(await findRow(load, ({ id }) => id === 999)).toMatchObject({ isOk: true, data: undefined })
  expect(load).toHaveBeenCalledTimes(2)
})
