import { EventEmitter } from 'node:events'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useMqtt } from './use-mqtt'

const client = Object.assign(new EventEmitter(), {
  connected: true,
  subscribe: vi.fn(),
  unsubscribe: vi.fn(),
})
vi.mock('mqtt', () => ({ default: { connect: () => client } }))

function page() {
  const scope = effectScope()
  const mqtt = scope.run(useMqtt)!
  return {
    close: () => scope.stop(),
    watch: (callback: () => void) =>
      mqtt.subscribe('granary/$deviceNo/REFRESH', { deviceNo: 'G1' }, callback),
  }
}

test('pages share a subscription until the last closes, and none disturbs another', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const [first, second] = [page(), page()]
  const [replaced, heard] = [vi.fn(), vi.fn()]
  first.watch(() => {
    throw new Error('a faulty page')
  })
  second.watch(replaced)
  second.watch(heard)
  await vi.waitFor(() => expect(client.emit('connect')).toBe(true))
  expect(client.subscribe).toHaveBeenCalledOnce()

  client.emit('message', 'granary/G1/REFRESH', Buffer.from('{"tab":"Normal"}'))
  expect(heard).toHaveBeenCalledExactlyOnceWith({ tab: 'Normal' })
  expect(replaced).not.toHaveBeenCalled()

  first.close()
  await Promise.resolve()
  expect(client.unsubscribe).not.toHaveBeenCalled()
  second.close()
  second.watch(heard)
  await Promise.resolve()
  expect(client.unsubscribe).toHaveBeenCalledOnce()
  expect(client.subscribe).toHaveBeenCalledOnce()
})
