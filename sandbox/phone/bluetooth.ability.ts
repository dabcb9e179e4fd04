/*
 * Simulates the Bluetooth adapter, scanning, and connections to the devices nearby. Scanning and
 * connecting both go through `inReach`, which is empty unless the adapter is on. Each connection
 * made by `connectTo` has its own listeners and open flag; writes go to the function that the
 * device's `accept` returned, and notifications come back through the listener map. It ends when
 * the app disconnects or the `bluetooth` event reports false.
 */
import { bluetooth, type BluetoothConnection, type BluetoothState } from '@/platform'
import { devicesNearby, type SimulatedDevice } from './bluetooth'
import { onPhone, record, setting, simulate } from './phone'

const ADVERTISING_INTERVAL_MS = 1000

/**
 * A denied permission outranks the adapter's own setting.
 */
const state = (): BluetoothState =>
  setting<string>('bluetoothPermission', 'granted') === 'denied' ? 'unavailable' : setting('bluetooth', 'on')

const inReach = () => (state() === 'on' ? devicesNearby() : [])

function connectTo(device: SimulatedDevice): BluetoothConnection {
  // UUIDs are lowered here and again at every lookup, so callers may write them in either case.
  // The mapping makes copies and leaves the device's own table alone.
  const services = device.services.map(({ uuid, characteristics }) => ({
    uuid: uuid.toLowerCase(),
    characteristics: characteristics.map((each) => ({ ...each, uuid: each.uuid.toLowerCase() })),
  }))
  const listeners = new Map<string, (bytes: Uint8Array) => void>()
  let isOpen = true

  // Clearing the listeners also silences notifications whose timer is still pending.
  function close() {
    isOpen = false
    listeners.clear()
    stopWatching()
  }
  // An unknown service, an unknown characteristic and a missing property all end in the same
  // error.
  function check(service: string, characteristic: string, property: 'write' | 'notify') {
    if (!isOpen) throw new Error('Not connected to device.')
    const found = services
      .find(({ uuid }) => uuid === service.toLowerCase())
      ?.characteristics.find(({ uuid }) => uuid === characteristic.toLowerCase())
    if (!found?.properties[property]) throw new Error('Characteristic not found.')
  }

  const takeWrite = device.accept({
    // A notification never overtakes the acknowledgement of the write that caused it.
    notify: (characteristic, bytes) =>
      void setTimeout(() => listeners.get(characteristic.toLowerCase())?.(bytes)),
  })
  // Watching starts after `accept`, so a device that refuses by throwing leaves no event listener
  // behind.
  const stopWatching = onPhone<boolean>('bluetooth', (isOn) => isOn || close())

  return {
    services: async () => services,
    async write(service, characteristic, bytes) {
      check(service, characteristic, 'write')
      // Recorded before the device sees it, so a write that fails still appears in `calls`.
      record('bluetoothWrite', new TextDecoder().decode(bytes))
      await takeWrite(bytes, characteristic)
    },
    async notify(service, characteristic, listener) {
      check(service, characteristic, 'notify')
      listeners.set(characteristic.toLowerCase(), listener)
    },
    async disconnect() {
      record('bluetoothDisconnect', device.deviceId)
      close()
    },
  }
}

/**
 * The setting `bluetooth` is the adapter's state, and the event `bluetooth` (true or false) switches it on or
 * off. Devices come from `addBluetoothDevices`.
 */
export default function simulateBluetooth() {
  // Registered at installation, ahead of the listeners added later for the same event, so those
  // already find the new state in the settings.
  onPhone<boolean>('bluetooth', (isOn) => (window.phone.settings.bluetooth = isOn ? 'on' : 'off'))

  simulate(bluetooth, {
    state: async () => state(),
    onStateChange: (listener) => onPhone('bluetooth', listener),
    async scan(onDevice) {
      if (state() !== 'on') throw new Error('Bluetooth is not on.')
      record('bluetoothScan', 'start')
      const report = () =>
        inReach().forEach(({ deviceId, name, localName, RSSI }) =>
          onDevice({ deviceId, name, localName, RSSI }),
        )
      // Devices are reported at once and then every second, the same ones again each time.
      // `inReach` is asked anew, so reports pause while the adapter is off. The timer runs until
      // the returned function is called.
      const timer = setInterval(report, ADVERTISING_INTERVAL_MS)
      report()
      return () => {
        record('bluetoothScan', 'stop')
        clearInterval(timer)
      }
    },
    async connect(deviceId) {
      record('bluetoothConnect', deviceId)
      // A device that is unknown and an adapter that is off both look like a timeout to the app.
      const device = inReach().find((each) => each.deviceId === deviceId)
      if (!device) throw new Error('Connection timeout.')
      return connectTo(device)
    },
  })
}
