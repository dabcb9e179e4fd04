import { expect, test } from 'vitest'
import { parsePrice } from './coupons/coupon-rules'
import { firstSlot, slotAt } from './flash-sale/slots'
import { playerLink, roomGoods, roomLabel, startText } from './live/live-rooms'

test.each([
  [[0, 1, 2], 1],
  [[0, 3, 2], 2],
  [[0, 3, 3], 1],
  [[0, 0, 0], 2],
])('slots in the states %j open with slot %i', (states, index) => {
  expect(firstSlot(states.map((status) => ({ status })))).toBe(index)
})

test.each([
  [2, 99, 2],
  [2, 100, 1],
  [3, 200, 0],
  [1, 200, 0],
  [0, 150, 0],
  [1, 99, 1],
])(
  'a slot from 100 to 200 that was read in the state %i stands at %i in the state %i',
  (status, now, later) => {
    const slot = { date: '', startTime: '', endTime: '', startTimeStamp: 100, endTimeStamp: 200, status }
    expect(slotAt(now, slot).status).toBe(later)
  },
)

test('a coupon drops trailing zeros only from 100 on', () => {
  expect(['99.90', '100.00', '150.50'].map(parsePrice)).toEqual(['99.90', 100, 150.5])
})

test.each([
  [{ liveStatus: 101 }, '直播中', '3月05日9:30', true],
  [{ liveStatus: 102, liveReplay: true }, '回放', '3月05日9:30', true],
  [{ liveStatus: 103 }, '已结束', '', true],
  [{ liveStatus: 104 }, undefined, '', false],
])('the live room %j', (state, label, start, opens) => {
  const room = { roomId: 7, startTime: '2024-03-05 09:30:00', ...state }
  expect([roomLabel(room), startText(room), !!playerLink(room, 'wx1')]).toEqual([label, start, opens])
})

test.each([
  [JSON.stringify([1, 2, 3, 4, 5].map((price) => ({ price }))), ['¥1', '¥2', '+3']],
  ['[{"price":8},null]', ['¥8']],
  ['', []],
  ['[{', []],
  ['{}', []],
])('a room with the goods %s shows %j', (goodsJson, captions) => {
  expect(roomGoods({ roomId: 1, liveStatus: 101, goodsJson }).map(({ caption }) => caption)).toEqual(captions)
})
