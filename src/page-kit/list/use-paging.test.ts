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

test('a page that asks for more when the user returns to it reads the doubtful rows again', async () => {
  const { list, asked } = await openList()
  // As after a long absence.
  list.outdated = true
  void list.loadMore()
  expect(asked).toEqual([1, 2, 3])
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

const stored = Array.from({ length: 9 }, (_, index) => ({ id: index + 1 }))
const pageOf = ({ pageNum, pageSize }: Paging) => stored.slice((pageNum - 1) * pageSize, pageNum * pageSize)
const past = ({ pageNum, pageSize }: Paging) => (pageNum - 1) * pageSize >= stored.length
const rows = (page: object[], total?: number) => ({ rows: page, total })

test.each<[string, (paging: Paging) => { rows: object[]; total?: number }, asked: number, ids?: string]>([
  ['counts all rows', (paging) => rows(pageOf(paging), 9), 3],
  ['counts only the page', (paging) => rows(pageOf(paging), pageOf(paging).length), 4],
  ['counts too many', (paging) => rows(pageOf(paging), 99), 4],
  ['answers every page alike', () => rows(stored.slice(0, 3)), 2, '123'],
  ['does not page', () => rows(stored, 9), 1],
  ['has smaller pages', ({ pageNum }) => rows(pageOf({ pageNum, pageSize: 2 }), 9), 5],
  [
    'hides rows',
    (paging) =>
      rows(
        pageOf(paging).filter(({ id }) => id % 4),
        9,
      ),
    4,
    '1235679',
  ],
  [
    'begins anew after the end',
    (paging) => rows(pageOf(past(paging) ? { ...paging, pageNum: 1 } : paging)),
    4,
  ],
  [
    'names devices, each of which has several events',
    (paging) =>
      rows(
        pageOf(paging).map(({ id }) => ({ deviceNo: id % 3, at: id })),
        9,
      ),
    3,
  ],
  [
    'gets a new record after the first page',
    ({ pageNum, pageSize }) => {
      const start = pageNum > 1 ? (pageNum - 1) * pageSize - 1 : 0
      return rows(stored.slice(start, start + pageSize), 9)
    },
    4,
  ],
  [
    'names the rows’ owner',
    (paging) => rows(pageOf(paging).map(({ id }) => ({ id: 7, no: id % 4 }))),
    4,
    '777777777',
  ],
])(
  'a list goes on to its end, and no further, where the server %s',
  async (_, answer, asked, ids = '123456789') => {
    let requests = 0
    const load = async (paging: Paging) => {
      requests++
      return success(answer(paging))
    }
    const list = usePagedList(load, { pageSize: 3 })
    await flushPromises()
    for (let more = 0; more < 9; more++) await list.loadMore()
    const idsOf = () => (list.rows as { id?: number; at?: number }[]).map(({ id, at }) => id ?? at).join('')
    expect([idsOf(), requests]).toEqual([ids, asked])
    expect(list.total).toBeGreaterThanOrEqual(list.rows.length)
    await list.reload()
    expect([idsOf(), list.finished]).toEqual([ids, true])
  },
)
