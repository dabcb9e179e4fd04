import { expect, test } from 'vitest'
import { lineProblem } from './model/order-rules'
import { filterNodes, lockAccess, maySaveVehicle, orderActions } from './model/roles'
import { isLicensePlate } from './vehicles/licence-plate'

const lockMac = 'C8:47:8C:10:2A:01'

test.each([
  ['FEED_FACTORY', '3', '10', '编辑 查看 删除'],
  ['FEED_FACTORY', 3, '20', '撤回 查看'],
  ['FEED_FACTORY', 3, '70', '查看 审核'],
  ['FEED_FACTORY', 4, '40', '查看'],
  ['PIG_FARM', 3, '10', '编辑 查看 删除'],
  ['PIG_FARM', 3, '60', '查看'],
  ['PIG_FARM', 4, '70', '授权开关锁 查看'],
  ['CARRIER', 1, '30', '编辑 查看'],
  ['CARRIER', 1, '40', '撤回 编辑 查看'],
  ['CARRIER', 1, '60', '撤回 查看'],
  ['CARRIER', 1, '25', '查看'],
  ['CARRIER', 2, '40', '查看'],
  ['CARRIER', 4, '80', '查看'],
  ['CARRIER', '', '40', '查看'],
])('at a %s, type %j is offered at node %s: %s', (facility, type, nodeCode, actions) => {
  expect(orderActions({ facility, type }, { nodeCode, lockMac }).join(' ')).toBe(actions)
})

test.each([
  ['CARRIER', 1, { lockMac }, true, true],
  ['PIG_FARM', 3, { lockMac }, true, true],
  ['CARRIER', 4, { lockMac }, true, false],
  ['CARRIER', 3, { lockMac }, false, false],
  ['FEED_FACTORY', 4, { lockMac }, false, false],
  ['CARRIER', 1, { lockMac, nodeCode: '80' }, false, false],
  ['CARRIER', 1, { lockMac: null }, false, false],
])(
  'at a %s, type %j reaches the lock of %j: directly %s, by request %s',
  (facility, type, order, direct, temporary) => {
    expect(lockAccess({ facility, type }, { nodeCode: '40', ...order })).toEqual({ direct, temporary })
  },
)

test.each([
  [{ facility: 'FEED_FACTORY', type: 3 }, '10,20,40,60,70,80'],
  [{ facility: 'FEED_FACTORY', type: '', isCompanyAdmin: true }, '20,40,60,80'],
  [{ facility: 'CARRIER', type: 1, isCompanyAdmin: true }, '20,30,40,50,60,80'],
  [{ facility: 'CARRIER', type: '2' }, '20,40,60,80'],
  [{ facility: '', type: 4 }, '10,20,40,60,70,80'],
])('%j filters by %s', (role, nodes) => {
  expect(filterNodes(role).join()).toBe(nodes)
})

test("only a carrier's authoriser saves another's vehicle", () => {
  const maySave = (facility: string, type: number) =>
    maySaveVehicle({ facility, type, userId: 1 }, { createBy: 2 })
  expect([maySave('CARRIER', 4), maySave('PIG_FARM', 4), maySave('CARRIER', 1)]).toEqual([true, false, false])
})

test('a quantity has to be a number above 0', () => {
  for (const number of ['0.', '', null, NaN, '1a'])
    expect(
      lineProblem({ logisticsFeedFormTypeList: [{ feedTypeId: 1, feedTypeName: '保育料', number }] }),
    ).toBe('数量需大于0')
})

test('licence plates', () => {
  const valid = ['京A12345', '京A1234学', '京AD12345', '京A12345D', '京a12345']
  expect([...valid, '京A1234O', '京AI2345', '京A12345X', ' 京A12345'].filter(isLicensePlate)).toEqual(valid)
})
