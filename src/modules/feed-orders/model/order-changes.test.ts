import { expect, test } from 'vitest'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { layOverOrder } from './order-changes'

const line = (number: number | string, id = 1) => ({
  id,
  feedTypeId: 3,
  feedTypeName: '保育料',
  unit: '吨',
  number,
})
const photo = (id: number) => ({ id, suffix: 'jpg', longUrl: `https://store/${id}?signed=${Math.random()}` })

const SHOWN: LogisticsFeedForm = {
  id: 7,
  nodeCode: '20',
  piggeryId: 1,
  piggeryName: '一场',
  driverId: 32,
  driverName: '曹卫东',
  carNum: '豫R1',
  licencePlateId: 1,
  remark: null,
  driverRemark: null,
  logisticsFeedFormTypeList: [line(9.5)],
  beforeFileList: null,
}

test.each<{
  case: string
  typed?: LogisticsFeedForm
  now?: LogisticsFeedForm
  order: object
  news?: string[]
  clashes?: string[]
}>([
  {
    case: 'each keeps what he has changed',
    typed: { driverRemark: '北门', beforeFileList: [photo(1)] },
    now: { piggeryId: 2, piggeryName: '二场', logisticsFeedFormTypeList: [line(12)] },
    order: { driverRemark: '北门', beforeFileList: [{ id: 1 }], piggeryId: 2, piggeryName: '二场' },
    news: ['猪场', '品名详情'],
  },
  {
    case: "the user's own version of what both have changed stays, and the other is told",
    typed: { remark: '上午到' },
    now: { remark: '下午到' },
    order: { remark: '上午到' },
    clashes: ['饲料厂备注（下午到）'],
  },
  {
    case: "a truck never mixes with another's driver",
    typed: { carNum: '豫R2', licencePlateId: 2 },
    now: { driverId: 35, driverName: '邓宝山', carNum: '豫R3', licencePlateId: 3 },
    order: { driverId: 32, carNum: '豫R2', licencePlateId: 2 },
    clashes: [expect.stringContaining('邓宝山 豫R3')],
  },
  {
    case: 'the same thing in other words is no change, and neither is what the user has typed himself',
    typed: { remark: '上午到' },
    now: {
      remark: '上午到',
      driverRemark: '',
      beforeFileList: [],
      logisticsFeedFormTypeList: [line('9.50', 99)],
    },
    order: { remark: '上午到' },
  },
])('$case', ({ typed, now, order, news = [], clashes = [] }) => {
  const changed = layOverOrder({ shown: SHOWN, typed: { ...SHOWN, ...typed }, now: { ...SHOWN, ...now } })
  expect(changed).toMatchObject({ row: order })
  expect([changed.news, changed.clashes]).toEqual([news, clashes])
})

test('a list that the app does not know stays as the platform has it', () => {
  const [shown, now] = [['7'], ['7', null]].map((photoIds) => ({ ...SHOWN, photoIds }))
  const { row, news } = layOverOrder({ shown: shown!, typed: { ...shown, remark: '上午到' }, now: now! })
  expect([row, news]).toEqual([{ ...now, remark: '上午到' }, []])
})
