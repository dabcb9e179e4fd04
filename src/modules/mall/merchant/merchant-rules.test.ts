import { expect, test } from 'vitest'
import type { Delivery, StaffOrder } from '@/network/http/mall-api/staff-orders'
import { soundMemberPrice } from './goods/spec-rules'
import { cardButtons, cardState, detailButtons, expectedRefund } from './orders/order-rules'
import { blankDelivery, deliveryProblem } from './shipping/delivery-rules'

const ORDER: StaffOrder = {
  ...{ orderNo: 'PT1', uid: 1, type: 0, secondType: 0, shippingType: 1, createTime: '' },
  ...{ status: 1, refundStatus: 0, groupBuyRecordStatus: 99, totalNum: 2, payPrice: 10, proTotalPrice: 10 },
}
const REFUNDED = [{ id: 1, productId: 1, attrValueId: 1, productName: '料槽', payNum: 2, refundNum: 2 }]

test.each<[Partial<StaffOrder>, string, string]>([
  [{ groupBuyRecordStatus: 0 }, '拼团中', ''],
  [{ groupBuyRecordStatus: -1 }, '拼团失败', ''],
  [{ groupBuyRecordStatus: 0, status: 9 }, '已取消', ''],
  [{ refundStatus: 3 }, '已退款', '订单备注'],
  [{ status: 3, groupBuyRecordStatus: 10 }, '待核销', '订单备注 立即核销'],
])('the card of %o reads %s', (facts, state, buttons) => {
  const order = { ...ORDER, ...facts }
  expect([cardState(order), cardButtons(order).join(' ')]).toEqual([state, buttons])
})

test.each<[Partial<StaffOrder>, string]>([
  [{ status: 2 }, '更多 直接退款 立即发货 发货记录'],
  [{ status: 2, userRefundSign: true }, '小票打印 订单备注 立即发货 发货记录'],
  [{ refundStatus: 3, orderDetailList: REFUNDED }, '小票打印 订单备注'],
  [{ status: 5, shippingType: 2, payType: 'transferAccount' }, '小票打印 订单备注'],
])('the details of %o offer %s', (facts, buttons) => {
  expect(detailButtons({ ...ORDER, ...facts }).join(' ')).toBe(buttons)
})

test('the expected refund is rounded after each line', () => {
  const third = { payPrice: '10.00', payNum: 3, surplus_num: 1 }
  expect(expectedRefund([third, third, third])).toBe('9.99')
  expect(expectedRefund([{ ...third, surplus_num: 3 }])).toBe('10.00')
})

const WAYBILL = { expressRecordType: 2, toName: '仓库', toAddr: '南阳', toTel: '13937700018' }

test.each<[Partial<Delivery>, string]>([
  [{ ...WAYBILL, toAddr: '' }, '请将信息填写完整'],
  [{ ...WAYBILL, toTel: '1393770001' }, '请输入正确寄件人电话'],
  [{ ...WAYBILL, detailList: [] }, '请先选择商品'],
  [{ deliveryType: 'noNeed', detailList: [] }, '请先选择商品'],
  [{ deliveryType: 'merchant' }, '请输入配送人姓名'],
  [{ deliveryType: 'merchant', deliveryCarrier: '刘师傅', carrierPhone: '400' }, '请输入正确手机号码'],
])('the delivery %o is held back with %s', (fields, problem) => {
  expect(deliveryProblem({ ...blankDelivery('PT1'), ...fields })).toBe(problem)
})

test.each([
  ['10', '12', 9.99],
  ['10', '', '10'],
  ['10', '0', '10'],
  ['1.1', 2, 1.09],
  ['', 8, 8],
])('at the price "%s" the member price "%s" becomes %s', (price, vipPrice, sound) => {
  expect(soundMemberPrice({ price, vipPrice })).toBe(sound)
})
