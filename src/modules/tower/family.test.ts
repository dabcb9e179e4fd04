import { expect, test, vi } from 'vitest'
import { resolveFrame } from '@/network/mqtt/topics'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { fillBand, towerFamily } from './family'

test('a fill level is drawn in bands of ten', () => {
  const levels = [null, 'x', 0, -3, 5, 19.9, '20', 99.9, 100, 120]
  expect(levels.map(fillBand)).toEqual([0, 0, 0, 10, 10, 10, 20, 90, 100, 100])
})

test('a short status frame leaves the fields that it lacks as they were', () => {
  const frame = Uint8Array.of(0xaa, 0xbb, ...new Uint8Array(10), 0, 0, 21, 0xcc, 0xdd, 0, 0)
  const mqtt = useMqtt()
  vi.spyOn(mqtt, 'subscribe').mockImplementation((topic, _params, hear) => hear(resolveFrame(topic, frame)))
  const tower = { network: '强', deviceStatus: '待机', temperature: '18' }
  towerFamily.watchStatus(mqtt, 'LT1', (vitals) => Object.assign(tower, vitals))
  expect(tower).toEqual({ network: '强', deviceStatus: '待机', temperature: '21' })
})
