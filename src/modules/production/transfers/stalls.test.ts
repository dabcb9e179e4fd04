import { expect, test } from 'vitest'
import { penRowsProblem, treeFor } from './stalls'

test('each side of a move sees only its own kind of pen, and no branch without one', () => {
  const [occupied, empty] = [
    { id: 1, name: '1', ext: 77 },
    { id: 2, name: '2', ext: null },
  ]
  const house = (id: number, children: (typeof occupied | typeof empty)[] | null) => ({
    id,
    name: '舍',
    children,
  })
  const tree = [
    { id: 6, name: '妊娠舍', children: [house(1, [occupied, empty]), house(2, null)] },
    { id: 1, name: '分娩舍', children: [house(3, [empty])] },
  ]
  expect(treeFor('start', tree)).toEqual([{ ...tree[0], children: [house(1, [occupied])] }])
  expect(treeFor('end', tree)).toEqual([{ ...tree[0], children: [house(1, [empty])] }, tree[1]])
})

test('a pen whose ear number was emptied is reported even though it still holds its pig', () => {
  expect(
    penRowsProblem([
      { id: 1, code: 'A-1', earNumber: '', pig: { id: 7 } },
      { id: 2, code: 'A-2', earNumber: 'Y2' },
      { id: 3, code: 'A-3', earNumber: ' ' },
    ]),
  ).toBe('请输入栏位A-1、A-3的猪只耳号')
})
