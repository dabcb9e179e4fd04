import { expect, test } from 'vitest'
import type { ModuleNode } from '@/network/http/farm-api/shell/menus'
import { offeredGroups, subscribedIds } from './module-tree'

const module = (id: number, subIf = true): ModuleNode => ({ id: String(id), name: '', ext: { id, subIf } })
const group = (id: string, ...children: ModuleNode[]): ModuleNode => ({ id, name: '', children })

test.each([
  [
    '"OTHER" comes last, with feed orders only',
    [group('OTHER', module(7), module(116)), group('A', module(1))],
    ['A', 'OTHER'],
    ['1', '116'],
  ],
  ['"OTHER" without feed orders and empty groups go', [group('OTHER', module(7)), group('A')], [], []],
  [
    'sub-groups count, unsubscribed modules do not',
    [group('A', group('B', module(11), module(22, false)))],
    ['A'],
    ['11'],
  ],
])('%s', (_title, tree, groups, ids) => {
  const offered = offeredGroups(tree)
  expect(offered.map(({ id }) => id)).toEqual(groups)
  expect(subscribedIds(offered)).toEqual(ids)
})
