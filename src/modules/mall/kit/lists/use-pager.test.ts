/*
 * Checks how a pager finds its end, blocks overlapping loads and recovers from failures, and how
 * cards are split over two columns. The loads are mocks that answer with their own page number, so
 * the rows show which pages were read.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { MallError } from '@/network/http/mall-client'
import { usePager } from './use-pager'
import { splitColumns } from './waterfall'

const answer = <Data>(data: Data) => ({ code: 200, message: '', data })
/**
 * The scope lets the composable run outside a component. With `immediate` off, nothing loads until
 * a test asks.
 */
const pagerOver = (load: Parameters<typeof usePager<number>>[0], endsBy?: 'totalPage') =>
  effectScope().run(() => usePager(load, { limit: 2, immediate: false, endsBy }))!

// The two booleans are the expected `finished` by short page and by `totalPage`. A bare list has
// no `totalPage`, so the second rule falls back to counting rows.
it.each([
  ['a full page', { list: [1, 2] }, false, false],
  ['a short page', { list: [1] }, true, true],
  ['a full last page of totalPage', { list: [1, 2], totalPage: 1 }, false, true],
  ['a short page before totalPage', { list: [1], totalPage: 2 }, true, false],
  ['a bare list', [1], true, true],
  ['no data', null, true, true],
])('knows whether %s is the end, by either rule', async (_name, data, byShortPage, byTotalPage) => {
  const pagers = [pagerOver(async () => answer(data)), pagerOver(async () => answer(data), 'totalPage')]
  await Promise.all(pagers.map((pager) => pager.reload()))
  expect(pagers.map(({ finished }) => finished)).toEqual([byShortPage, byTotalPage])
})

it('asks for one page at a time, and for a failed one again', async () => {
  const load = vi.fn(async ({ page }: { page: number }) => answer([page, page]))
  const pager = pagerOver(load)
  await pager.reload()
  load.mockRejectedValueOnce(new MallError('请求失败', undefined, 'repeatable'))
  await Promise.all([pager.loadMore(), pager.loadMore()])
  expect(pager).toMatchObject({ rows: [1, 1], status: 'content', message: '请求失败' })
  await pager.loadMore()
  expect(pager).toMatchObject({ rows: [1, 1, 2, 2], status: 'content' })
  // The reload, the failed second page and its repeat: the overlapping `loadMore` added no call.
  expect(load).toHaveBeenCalledTimes(3)
})

it('goes on where it was after a failed reload, and from the start after a failed restart', async () => {
  const load = vi.fn(async ({ page }: { page: number }) => answer([page, page]))
  const pager = pagerOver(load)
  await pager.reload()
  // After the failed reload page 2 comes next; after the failed restart, page 1.
  for (const [verb, rows] of [
    ['reload', [1, 1, 2, 2]],
    ['restart', [1, 1]],
  ] as const) {
    load.mockRejectedValueOnce(new MallError('请求失败', undefined, 'repeatable'))
    expect(await pager[verb]()).toMatchObject({ isOk: false })
    await pager.loadMore()
    expect(pager.rows).toEqual(rows)
  }
})

it('alternates cards, and puts the last ones into the shorter column', () => {
  expect(splitColumns(2, () => 1)).toEqual([[0], [1]])
  expect(splitColumns(3, () => 1)).toEqual([[0, 2], [1]])
  // The first card is 5 high. After eight cards the columns measure 8 and 4, so both held-back
  // cards go right.
  expect(splitColumns(10, (position) => (position ? 1 : 5))).toEqual([
    [0, 2, 4, 6],
    [1, 3, 5, 7, 8, 9],
  ])
})
