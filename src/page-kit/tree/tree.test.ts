import { describe, expect, it } from 'vitest'
import {
  flattenTree,
  getChidLabelTree,
  nameFilter,
  tickStates,
  toggleTick,
  treeRows,
  type TreeNode,
} from './tree'

const tree: TreeNode[] = [
  {
    id: 1,
    name: '总部',
    children: [
      {
        id: 2,
        name: '东区',
        children: [
          { id: 3, name: 'Abc(一场)' },
          { id: 4, name: '二场' },
        ],
      },
      { id: 5, name: '三场', children: [] },
    ],
  },
]
const node = (id: number) => flattenTree(tree).find((candidate) => candidate.id === id)!

describe('the rows of a tree', () => {
  it.each([
    ['', false, [1, 2, 3, 4, 5]],
    ['aBC', false, [1, 2, 3]],
    ['aBC', true, []],
    ['(', true, [1, 2, 3]],
    ['a.c', false, []],
    ['东区', false, [1, 2]],
  ])('for %j (matching case: %s)', (keyword, matchCase, ids) => {
    const rows = treeRows(tree, nameFilter(keyword, matchCase), () => true)
    expect(rows.map((row) => row.node.id)).toEqual(ids)
  })

  it('leave out a closed branch', () => {
    const rows = treeRows(tree, nameFilter(''), (key) => key !== '/1/2')
    expect(rows.map((row) => row.node.id)).toEqual([1, 2, 5])
  })
})

describe('ticks', () => {
  it.each([
    ['go down', [], 2, [2, 3, 4]],
    ['go up when the last one is set', [3, '5'], 4, [1, 2, 3, 4, '5']],
    ['leave every node above with one leaf', [1, 2, 3, 4, 5], 3, [4, 5]],
    ['fill a partly ticked branch', [3], 1, [1, 2, 3, 4, 5]],
    ['keep ids that the tree lacks', [9, '5'], 5, [9]],
  ])('%s', (_title, before, id, after) => {
    expect(toggleTick(tree, before, node(id)).sort()).toEqual(after)
  })

  it.each([
    ['二场', [], 1, [4]],
    ['二场', [3, 4], 1, [3]],
    ['东区', [], 1, [2, 3, 4]],
  ])('in a search for %s touch only what it shows', (keyword, before, id, after) => {
    expect(toggleTick(tree, before, node(id), nameFilter(keyword)).sort()).toEqual(after)
  })

  it('show on a branch by what is beneath it', () => {
    const branches = [1, 2, 5].map(node)
    expect(branches.map(tickStates(tree, [3, '4']))).toEqual(['partly', 'on', 'off'])
    expect(branches.map(tickStates(tree, [1, 2, 5]))).toEqual(['partly', 'partly', 'on'])
  })

  it('give a shared id to the farm, never to the company', () => {
    const [first, second, third] = [
      { id: 1, name: '一场' },
      { id: 2, name: '二场' },
      { id: 3, name: '三场' },
    ]
    const branch = { id: 2, name: '分公司', children: [third] }
    const roots: TreeNode[] = [{ id: 1, name: '集团', children: [first, second, branch] }]
    expect(toggleTick(roots, [1, 2], second)).toEqual([1])
    expect(toggleTick(roots, [], branch)).toEqual([3])
    expect(tickStates(roots, [2])(branch)).toBe('off')
    expect(getChidLabelTree([1, 2], roots)).toEqual(['一场', '二场'])
  })
})
