import { expect, test } from 'vitest'
import type { Order, OrderRow } from '@/network/http/mall-api/orders.types'
import { detailsButtons, listButtons, virtualButtons } from './order-buttons'
import { storedAnswers, listStateText, progressOf } from './order-state'

type Facts = Partial<Order> & { shippingType?: number }

const orderOf = ({ shippingType = 1, status = 0, ...facts }: Facts) =>
  ({
    ...{ status, type: 0, secondType: 0, refundStatus: 0, groupBuyRecordStatus: 99 },
    paid: status > 0 && status < 9,
    merchantOrderList: [{ shippingType }],
    ...facts,
  }) as Order & OrderRow

const TRANSFER = { payType: 'transferAccount' }

test.each<[Facts, string, string]>([
  [{}, '待支付', '取消订单 立即付款'],
  [TRANSFER, '待支付（对公转账）', '取消订单 立即上传'],
  [{ ...TRANSFER, transferAccountPicture: 'a.png' }, '待支付（对公转账）', '取消订单 重新上传'],
  [{ status: 6 }, '已完成', '查看详情 删除订单'],
  [{ status: 1, type: 2, groupBuyRecordStatus: 0 }, '拼团中', '查看拼团 邀请好友'],
  [{ status: 1, type: 2, groupBuyRecordStatus: -1 }, '拼团失败', '查看拼团 查看详情'],
  [{ status: 9, type: 2, groupBuyRecordStatus: -1 }, '已取消', '查看详情 删除订单'],
  [{ status: 1, refundStatus: 3, groupBuyRecordStatus: -1 }, '已退款', '查看详情'],
])('in the list, %o reads %s', (facts, state, buttons) => {
  expect([listStateText(orderOf(facts)), listButtons(orderOf(facts)).join(' ')]).toEqual([state, buttons])
})

test.each<[Facts, string]>([
  [{}, '取消订单 立即付款'],
  [{ status: 4 }, '发货记录 确认收货 再次购买'],
  [{ status: 4, refundStatus: 3, type: 1 }, '发货记录'],
  [{ status: 6, shippingType: 2 }, '删除订单 再次购买'],
  [{ status: 1, ...TRANSFER, orderExtend: '[{"title":"场名","value":"一场"}]' }, '查看凭证'],
  [{ status: 9, ...TRANSFER }, '删除订单 再次购买'],
  [{ status: 3, type: 2, refundStatus: 3, ...TRANSFER }, ''],
])('the details of %o offer "%s"', (facts, buttons) => {
  expect(detailsButtons(orderOf(facts)).join(' ')).toBe(buttons)
})

test.each([
  [0, '取消订单 立即付款'],
  [1, ''],
  [4, '确认收货 再次购买'],
  [5, ''],
  [9, '删除订单 再次购买'],
])('a card order at status %i offers "%s"', (status, buttons) => {
  expect(virtualButtons(orderOf({ status, secondType: 6 })).join(' ')).toBe(buttons)
})

test.each<[Facts, string | undefined]>([
  [{ status: 2 }, '待发货'],
  [{ status: 4, shippingType: 3 }, '待收货'],
  [{ status: 3, shippingType: 2 }, '待核销'],
  [{ status: 6, shippingType: 2 }, '已收货'],
  [{ status: 9, shippingType: 2 }, undefined],
])('%o has reached %s', (facts, step) => {
  const progress = progressOf(orderOf(facts))
  expect(progress?.steps[progress.current]).toBe(step)
})

test.each(['[{"title":', '{}', '[null]'])('the unreadable form %s counts as none', (orderExtend) => {
  expect(storedAnswers(orderOf({ orderExtend }))).toEqual([])
})
