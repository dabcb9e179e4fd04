import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { success, type FarmResult } from '@/network/http/farm-result'
import { usePagedList } from './use-paged-list'

/** A list of two rows a page, whose requests are answered by hand. */
function pages(keepsPlace: boolean) {
  const asked: number[] = []
  const answers: ((result: FarmResult<string[]>) => void)[] = []
  const question = { text: '' }
  const list = usePagedList<string, string>(
    ({ pageNum }) => {
      asked.push(pageNum)
      return new Promise((resolve) => answers.push(resolve))
    },
    { pageSize: 2, keepsPlace, filter: () => question.text },
  )
  async function answer(...rows: string[]) {
    answers.shift()?.(success(rows))
    await flushPromises()
  }
  return { list, asked, question, answer }
}

test('a reload in place changes no row before every loaded page has been read again', async () => {
  const { list, asked, question, answer } = pages(true)
  await answer('a', 'b')
  void list.loadMore()
  await answer('c', 'd')
  void list.reload()
  await answer('new', 'a')
  expect(list.rows).toEqual(['a', 'b', 'c', 'd'])
  await answer('b', 'c')
  expect(list.rows).toEqual(['new', 'a', 'b', 'c'])
  expect([asked, list.openings]).toEqual([[1, 2, 1, 2], 1])

  void list.loadMore()
  question.text = 'x'
  void list.reload()
  expect([asked.slice(4), list.openings]).toEqual([[3, 1], 1])
})

test('any other reload begins at the top', async () => {
  const { list, asked, answer } = pages(false)
  await answer('a', 'b')
  void list.loadMore()
  await answer('c')
  void list.reload()
  await answer('a', 'b')
  expect([asked, list.rows, list.openings]).toEqual([[1, 2, 1], ['a', 'b'], 2])
})
