import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { Paging } from '@/network/http/farm-api/types'
import { failure, success, type FarmResult } from '@/network/http/farm-result'
import { usePagedList } from './use-paged-list'

/** A list of two rows a page, whose requests are answered by hand. */
async function openList() {
  const asked: number[] = []
  const answers: ((result: FarmResult<string[]>) => void)[] = []
  const question = { text: '' }
  const list = usePagedList<string, string>(
    ({ pageNum }) => {
      asked.push(pageNum)
      return new Promise((resolve) => answers.push(resolve))
    },
    { pageSize: 2, filter: () => question.text },
  )
  async function answer(...results: (string[] | false)[]) {
    for (const rows of results) answers.shift()?.(rows ? success(rows) : failure('网络异常'))
    await flushPromises()
  }
  await answer(['a', 'b'])
  void list.loadMore()
  await answer(['c', 'd'])
  asked.length = 0
  return { list, asked, question, answer }
}

test('a reload changes no row before every loaded page has been read again', async () => {
  const { list, asked, answer } = await openList()
  void list.reload()
  await answer(['new', 'a'])
  expect(list.rows).toEqual(['a', 'b', 'c', 'd'])
  await answer(['b', 'c'])
  expect(list.rows).toEqual(['new', 'a', 'b', 'c'])
  expect([asked, list.openings]).toEqual([[1, 2], 1])
})

test('a failed reload only marks the rows, and the next page is not added to old ones', async () => {
  const { list, asked, answer } = await openList()
  void list.reload()
  await answer(false, false)
  expect(list).toMatchObject({ status: 'content', outdated: true, fresh: false, busy: false })
  expect(list.rows).toHaveLength(4)

  void list.loadMore()
  await answer(['a', 'b'], ['c', 'd'], ['e'])
  expect(list).toMatchObject({ rows: ['a', 'b', 'c', 'd', 'e'], outdated: false, fresh: true })
  expect(asked).toEqual([1, 2, 1, 2, 3])
})

test('a pull-down or another filter begins at the top, and its failure takes the place of the rows', async () => {
  for (const ask of ['pull-down', 'filter']) {
    const { list, asked, question, answer } = await openList()
    question.text = ask === 'filter' ? 'x' : ''
    void (ask === 'filter' ? list.reload() : list.refresh())
    // A reload that overtakes it still answers to the user.
    void list.reload()
    await answer(false, false, false)
    expect([asked[0], list.status]).toEqual([1, 'network-error'])
    void list.reload()
    await answer(['a', 'b'], ['c'])
    expect(list).toMatchObject({ status: 'content', openings: 2 })
  }
})

test('a total that counts only the page does not end a list, and a page that comes again does', async () => {
  const pages = [
    ['a', 'b'],
    ['c', 'd'],
    ['c', 'd'],
  ]
  // It counts only the page, and answers a page past the last with the last.
  const load = async ({ pageNum }: Paging) => success({ rows: pages[pageNum - 1], total: 2 })
  const list = usePagedList(load, { pageSize: 2 })
  await flushPromises()
  await list.loadMore()
  expect(list).toMatchObject({ rows: ['a', 'b', 'c', 'd'], total: 4, finished: false })
  await list.loadMore()
  await list.reload()
  expect(list).toMatchObject({ rows: ['a', 'b', 'c', 'd'], total: 4, finished: true })
})
