import { expect, test } from 'vitest'
import type { Refund } from '@/network/http/mall-api/after-sales'
import { estimateRefund, quantitiesOf, refundButtons, shipmentProblem } from './after-sales-rules'

test.each([
  [{ payNum: 5, applyRefundNum: 1, refundNum: 2 }, [2, 1]],
  [{ payNum: 1, applyRefundNum: 2 }, []],
  [{ payNum: 1e12 }, []],
  [{}, []],
])('%o may still ask for %j', (line, quantities) => expect(quantitiesOf(line)).toEqual(quantities))

test('the estimate is rounded once, to the fen', () => {
  const estimates = [3, 2, 1].map((num) => estimateRefund({ payPrice: '10.00', payNum: 3 }, num))
  expect(estimates).toEqual(['10.00', '6.67', '3.33'])
  expect(estimateRefund({ payPrice: 10, payNum: 0 }, 1)).toBe('0.00')
})

test('only open requests have buttons, and only an accepted return sends goods back', () => {
  const buttons = (refundStatus: number, afterSalesType = 2) =>
    refundButtons({ refundStatus, afterSalesType } as Refund).join(' ')
  expect([0, 1, 2, 3, 4, 5, 6].map((status) => buttons(status))).toEqual([
    '撤销售后',
    '',
    '',
    '',
    '撤销售后 退回商品',
    '撤销售后',
    '',
  ])
  expect(buttons(4, 1)).toBe('撤销售后')
})

test.each([
  [{ telephone: '' }, true, '请填写物流单号'],
  [{ telephone: '' }, false, '请填写联系电话'],
  [{ telephone: '12800000001' }, false, '请输入正确的手机号码'],
  [{ telephone: '13800000001', trackingNumber: 'SF1' }, true, '暂无可选的物流公司，请稍后重试'],
  [{ telephone: '13800000001' }, false, undefined],
])('the return %o, by express %s: %s', (typed, isByExpress, problem) => {
  expect(shipmentProblem({ refundOrderNo: 'RF1', ...typed }, isByExpress)).toBe(problem)
})
