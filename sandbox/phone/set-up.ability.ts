import { parseJson } from '@/common/values'
import { NEARBY_DEVICES, type NearbyDevice } from '../installation/devices'
import { addBluetoothDevices, type SimulatedDevice } from './bluetooth'
import { setting } from './phone'

const NOTIFY = '49535343-1E4D-4BD9-BA61-23C647249616'
const SERVICES = [
  {
    uuid: '55535343-FE7D-4AE5-8FA9-9FAFD205E455',
    characteristics: [
      { uuid: NOTIFY, properties: { write: false, notify: true } },
      { uuid: '49535343-8841-43F4-A8D4-ECBE34729BB3', properties: { write: true, notify: false } },
    ],
  },
]
const WIFI_PREFIX = '+DATA:34,'

const reply = (value: string, state = '1') => JSON.stringify({ code: 200, state, value })

/** What the firmware says to a frame. */
function answers({ localName, deviceNo }: NearbyDevice, text: string): string[] {
  const frame = parseJson<Record<string, string>>(text.replace(WIFI_PREFIX, '')) ?? {}
  if (localName.startsWith('QRV')) return frame.get === 'deviceid' ? [deviceNo] : []
  if (frame.get === 'deviceid') return [reply(deviceNo, '0')]
  if (text.startsWith(WIFI_PREFIX))
    return [reply(frame.pwd === setting('wifiPassword', frame.pwd) ? 'wifi set success' : 'wifi set faild')]
  if (frame.command !== 'set mode') return []
  // Nobody asks a host in mode 3 for its number, so it gives it unasked.
  return [reply(`set mode:${frame.value} success`), ...(frame.value === '3' ? [reply(deviceNo, '0')] : [])]
}

const simulated = (device: NearbyDevice): SimulatedDevice => ({
  deviceId: `C4:7F:0E:00:${device.deviceNo.slice(-4, -2)}:${device.deviceNo.slice(-2)}`,
  localName: device.localName,
  RSSI: device.RSSI,
  services: SERVICES,
  accept(link) {
    const fault = setting<string | undefined>('deviceFault', undefined)
    if (fault === 'refuses') throw new Error('Connection failed.')
    return (bytes) => {
      if (fault === 'failsWrites') throw new Error('Writing characteristic failed.')
      if (fault === 'silent') return
      for (const text of answers(device, new TextDecoder().decode(bytes)))
        link.notify(NOTIFY, new TextEncoder().encode(text))
    }
  },
})

/**
 * Towers, silos and feeder hosts waiting to be set up. `wifiPassword` is the only password that works; while it is
 * unset any does. `deviceFault` is "refuses", "failsWrites" or "silent".
 */
export default function simulateSetUp() {
  addBluetoothDevices(() => NEARBY_DEVICES.map(simulated))
}
