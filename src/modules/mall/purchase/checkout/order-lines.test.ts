import { expect, test } from 'vitest'
import type { OrderLine } from '@/network/http/mall-api/orders.types'
import { canRefund, deliveryNotes } from './order-lines'

const line = (more: Partial<OrderLine>) => ({
  productId: 1,
  attrValueId: 1,
  productName: '',
  payNum: 3,
  productType: 0,
  ...more,
})

test.each([
  [{ applyRefundNum: 1, refundNum: 1 }, 0, 5, true],
  [{ applyRefundNum: 1, refundNum: 2 }, 0, 4, false],
  [{}, 0, 0, false],
  [{}, 0, 6, false],
  [{}, 2, 1, false],
  [{ proRefundSwitch: true }, 2, 1, true],
  [{ proRefundSwitch: true }, 6, 4, false],
])(
  'a line with %j in an order of kind %i and status %i can be refunded: %s',
  (more, secondType, status, can) => {
    expect(canRefund(line(more), secondType, status)).toBe(can)
  },
)

test.each([
  [{ deliveryMethod: '1,2' }, true, []],
  [{ deliveryMethod: '1' }, true, ['不支持到店自提']],
  [{ deliveryMethod: 2 }, false, ['不支持到店自提', '不支持商家配送']],
  [{ productType: 1 }, false, []],
])('a line with %j, where pick-up is allowed: %s, notes %j', (more, allowsPickUp, notes) => {
  expect(deliveryNotes(line(more), allowsPickUp)).toEqual(notes)
})
