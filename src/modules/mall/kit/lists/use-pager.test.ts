import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { MallError } from '@/network/http/mall-client'
import { usePager } from './use-pager'
import { splitColumns } from './waterfall'

const answer = <Data>(data: Data) => ({ code: 200, message: '', data })
const pagerOver = (load: Parameters<typeof usePager<number>>[0]) =>
  effectScope().run(() => usePager(load, { limit: 2, immediate: false }))!

it.each([
  ['a full page', { list: [1, 2] }, false],
  ['a short page', { list: [1] }, true],
  ['the last of totalPage', { list: [1, 2], totalPage: 1 }, true],
  ['a short page before totalPage', { list: [1], totalPage: 2 }, false],
  ['a bare list', [1], true],
  ['no data', null, true],
])('knows whether %s is the end', async (_name, data, finished) => {
  const pager = pagerOver(async () => answer(data))
  await pager.reload()
  expect(pager.finished).toBe(finished)
})

it('asks for one page at a time, and for a failed one again', async () => {
  const load = vi.fn(async ({ page }: { page: number }) => answer([page, page]))
  const pager = pagerOver(load)
  await pager.reload()
  load.mockRejectedValueOnce(new MallError('请求失败'))
  await Promise.all([pager.loadMore(), pager.loadMore()])
  expect(pager).toMatchObject({ rows: [1, 1], failure: { message: '请求失败', offline: true } })
  await pager.loadMore()
  expect(pager).toMatchObject({ rows: [1, 1, 2, 2], failure: undefined })
  expect(load).toHaveBeenCalledTimes(3)
})

it('alternates cards, and puts the last ones into the shorter column', () => {
  expect(splitColumns(2, () => 1)).toEqual([[0], [1]])
  expect(splitColumns(3, () => 1)).toEqual([[0, 2], [1]])
  expect(splitColumns(10, (position) => (position ? 1 : 5))).toEqual([
    [0, 2, 4, 6],
    [1, 3, 5, 7, 8, 9],
  ])
})
