import { expect, test } from 'vitest'
import { fillTopic, resolveFrame, type TopicTemplate } from './topics'

const bytes = (hex: string) => Buffer.from(hex.replaceAll(' ', ''), 'hex')
const tower = (data: string) => bytes(`aabb ${'00'.repeat(10)} ${data} ccdd 0000`)
const radar = (data: string, marker = 'ffee') => bytes(`${marker} ${'00'.repeat(14)} ${data} ccdd 0000`)
const text = (json: string) => Buffer.from(json)

test.each<[TopicTemplate, Uint8Array, object]>([
  [
    '/tower/$deviceNo/STATUS',
    tower('00 00 19 01 05 3c 02 00 00 0f'),
    {
      towerTemperatureStr: '25',
      boxTemperatureStr: '-5',
      humidity: 60,
      deviceStatusStr: '测量中',
      networkText: '中',
    },
  ],
  [
    '/tower/$deviceNo/STATUS',
    tower('00 00 19'),
    { towerTemperatureStr: '25', humidity: undefined, networkText: undefined },
  ],
  [
    'granary/$deviceNo/STATUS',
    radar('00 00 12 00 00 00 24 00 00 00'),
    { temperature: 18, deviceStatus: '升级中', network: '强' },
  ],
  [
    'granary/$deviceNo/STATUS',
    radar('00 00 12 00 00 00 09 00 00 0a'),
    { deviceStatus: '故障', network: '弱' },
  ],
  [
    'towerPro/$deviceNo/STATUS',
    radar('f4 01 03 00 07 32 12 47 02 15'),
    {
      coverStatus: 4,
      temperature: '-3',
      deviceStatus: '测量中',
      ipcStatus: '待机',
      error: 'X步进电机异常,扫灰电机异常,X电机归零异常,料塔推杆异常',
      network: '强',
    },
  ],
  ['feederPro/$deviceNo/STATUS', radar('00 00 00 00 00 00 21', '2024'), { deviceStatus: 33 }],
  [
    '/tower/$deviceNo/REFRESH',
    text(`{"tab":"正常","refreshTime":${+new Date(2025, 2, 1, 8, 5)}}`),
    { tab: '正常', refreshTime: '2025-03-01 08:05:00' },
  ],
])('%s decodes (%#)', (template, payload, record) => {
  expect(resolveFrame(template, payload)).toMatchObject(record)
})

test.each<[TopicTemplate, Uint8Array]>([
  ['/tower/$deviceNo/STATUS', radar('00 00 19')],
  ['granary/$deviceNo/STATUS', bytes('ffee 0000 0000 0000')],
  ['/tower/$deviceNo/REFRESH', text('')],
  ['granary/$deviceNo/REFRESH', text('{"cut')],
])('%s gives nothing for what it cannot read (%#)', (template, payload) => {
  expect(resolveFrame(template, payload)).toBeUndefined()
})

test('templates are filled, but never with a wildcard', () => {
  expect(fillTopic('/velmar/granary/$pigFarmId_$tankId/refresh', { pigFarmId: 12, tankId: 7 })).toBe(
    '/velmar/granary/12_7/refresh',
  )
  expect(fillTopic('$SYS/brokers/$mqtt_node/clients/$deviceNo/connected', { deviceNo: 'T1' })).toBe(
    '$SYS/brokers/broker@node.example.com/clients/T1/connected',
  )
  expect(fillTopic('/tower/$deviceNo/STATUS', { deviceNo: '+' })).toBeUndefined()
})
