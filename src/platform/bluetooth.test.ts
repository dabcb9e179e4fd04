import { Capacitor, registerPlugin } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { bluetooth } from '.'

const listeners: Record<string, (data?: object) => void> = {}

/** Android's side of the plugin. The plugin's own client, which has a queue, stands between this and the app. */
const android = {
  initialize: async () => {},
  startEnabledNotifications: async () => {},
  isEnabled: async () => ({ value: true }),
  requestLEScan: async () => {},
  stopLEScan: async () => {},
  connect({ deviceId }: { deviceId: string }) {
    listeners[`disconnected|${deviceId}`]?.()
    return new Promise(() => {})
  },
  disconnect: vi.fn(async () => {}),
  async addListener(event: string, listener: (data?: object) => void) {
    listeners[event] = listener
    return { remove() {} }
  },
}
registerPlugin('BluetoothLe', { web: android })

beforeEach(() => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  // The plugin wonders at being registered already.
  vi.spyOn(console, 'warn').mockImplementationOnce(() => {})
})

test('a found device has its advertised name, and no signal where the phone measured none', async () => {
  const onDevice = vi.fn()
  await bluetooth.scan(onDevice)
  listeners.onScanResult?.({
    device: { deviceId: 'C4:7F' },
    localName: 'BM70',
    rssi: 127,
    rawAdvertisement: '0201060A09415F51565F393030320000',
  })
  expect(onDevice).toHaveBeenCalledWith({ deviceId: 'C4:7F', localName: 'A_QV_9002' })
})

test('a connection that fails at once is told at once, and holds up nothing that follows', async () => {
  await expect(bluetooth.connect('C4:7F')).rejects.toThrow('Disconnected')
  expect(android.disconnect).toHaveBeenCalledOnce()
  expect(await bluetooth.state()).toBe('on')
})
