import { expect, test } from 'vitest'
import type { ProductDetail } from '@/network/http/mall-api/goods'
import { groupDefault, groupLimit, shopDefault, stepped, stockedDefault } from './sku-rules'
import { useSkuChoice } from './use-sku-choice'

test('each place has its own default SKU', () => {
  const skus = [
    { stock: 0, groupStock: 5, isDefault: true },
    { stock: 3, groupStock: 0 },
    { stock: 3, groupStock: 5 },
  ]
  const rules = [shopDefault, stockedDefault, groupDefault]
  expect(rules.map((rule) => rule(skus))).toEqual(skus)

  const soldOut = [{ stock: 0, groupStock: 1 }, { stock: 0 }]
  expect(rules.map((rule) => rule(soldOut))).toEqual([soldOut[0], undefined, soldOut[0]])
})

test.each([
  [{ oncQuota: 0, allQuota: 5, buyLimitCount: -1 }, 20, 30, 5],
  [{ oncQuota: 0, allQuota: 0, buyLimitCount: 3 }, 10, 8, 3],
  [{ oncQuota: 2, allQuota: 5, buyLimitCount: 4 }, 10, 8, 2],
  [{ oncQuota: 0, allQuota: 0, buyLimitCount: -1 }, 10, 8, 8],
  [{ oncQuota: 2, allQuota: 5, buyLimitCount: 0 }, 10, 8, 0],
  [undefined, 10, 8, 0],
])('a group of %o with stocks %i and %i allows %i', (activity, groupStock, stock, limit) => {
  expect(groupLimit(activity, { groupStock, stock })).toBe(limit)
})

test.each([
  [1, -1, 12, 1],
  [12, 1, 12, 12],
  [250, 1, 12, 12],
  [0, 1, 12, 1],
  [3, 1, 0, 3],
])('%i stepped by %i with %i to be had is %i', (quantity, step, most, next) => {
  expect(stepped(quantity, step, most)).toBe(next)
})

test('options that name no SKU cannot be sent, and goods without attributes can', () => {
  const goods = (...keys: string[]): ProductDetail => ({
    productInfo: { id: 1, name: '耳标', price: 9, stock: 50 },
    productValue: Object.fromEntries(
      keys.map((sku) => [sku, { id: sku, sku, price: 5, stock: 2, weight: 0.5 }]),
    ),
  })
  const choice = useSkuChoice(shopDefault)

  choice.load(goods('黄,大', '绿,小'))
  expect(choice.description).toBe('黄,大（重量：0.5kg）')
  choice.pick(0, '绿')
  expect([choice.sku, choice.shown.stock, choice.objection]).toEqual([
    undefined,
    0,
    '产品库存不足，请选择其它',
  ])

  choice.load(goods('默认'))
  expect([choice.sku?.id, choice.shown.price, choice.objection]).toEqual(['默认', 5, undefined])
})
