import { Capacitor } from '@capacitor/core'
import { requirePhoneShell } from './ability'

/** `unavailable` means that the phone has no Bluetooth LE, or that the app may not use it. */
export type BluetoothState = 'on' | 'off' | 'unavailable'

export interface FoundDevice {
  /** The phone's own name for the device: its address on Android, a UUID on iOS. */
  deviceId: string
  name?: string
  /** The name that the device advertises. */
  localName?: string
  /** The signal's strength in dBm: the nearer to 0, the stronger. */
  RSSI?: number
}

/** The ids are UUIDs in lower case. */
export interface BluetoothService {
  uuid: string
  characteristics: { uuid: string; properties: { write: boolean; notify: boolean } }[]
}

/** Services and characteristics may be named in either case. */
export interface BluetoothConnection {
  services(): Promise<BluetoothService[]>
  /** Resolves when the device has acknowledged the bytes. */
  write(service: string, characteristic: string, bytes: Uint8Array): Promise<void>
  /** Hands on this characteristic's notifications until the connection ends. */
  notify(service: string, characteristic: string, listener: (bytes: Uint8Array) => void): Promise<void>
  /** Never rejects. */
  disconnect(): Promise<void>
}

const CONNECT_TIMEOUT_MS = 30_000
/** Longer than any caller waits for an acknowledgement, so that its own limit decides. */
const WRITE_TIMEOUT_MS = 10_000

const stateListeners = new Set<(isOn: boolean) => void>()

/**
 * Android 12 ignores a request for the exact position alone, which is how the Bluetooth plugin asks. Once both
 * kinds are granted together, the plugin has nothing left to ask. When the position is switched off, it rejects.
 */
async function askForLocation() {
  if (Capacitor.getPlatform() !== 'android') return
  const { Geolocation } = await import('@capacitor/geolocation')
  const answer = await Geolocation.requestPermissions().catch(console.warn)
  // The plugin takes nothing less than the exact position, and would only ask for it again.
  if (answer && answer.location !== 'granted') throw new Error('Permission denied.')
}

async function start() {
  requirePhoneShell()
  await askForLocation()
  const { BleClient } = await import('@capacitor-community/bluetooth-le')
  await BleClient.initialize()
  await BleClient.startEnabledNotifications((isOn) => stateListeners.forEach((listener) => listener(isOn)))
  return BleClient
}

// On iOS a second start would drop every connection, so only a failed one is repeated.
let started: ReturnType<typeof start> | undefined
const client = () =>
  (started ??= start().catch((error) => {
    started = undefined
    throw error
  }))

let currentScan: object | undefined

/**
 * Android reports the name that it remembers, which is often lost after a connection. The packet has the real one: each
 * of its fields is a size, a type (8 or 9 for a name) and the content.
 */
function advertisedName(packet?: DataView): string | undefined {
  if (!packet) return
  const bytes = new Uint8Array(packet.buffer)
  let name: string | undefined
  for (let at = 0, size = 0; (size = bytes[at] ?? 0); at += size + 1)
    if (bytes[at + 1] === 8 || bytes[at + 1] === 9)
      name = new TextDecoder().decode(bytes.subarray(at + 2, at + 1 + size))
  return name
}

export const bluetooth = {
  /** Opens the adapter, which the first time makes the phone ask for the permission. Never rejects. */
  async state(): Promise<BluetoothState> {
    try {
      return (await (await client()).isEnabled()) ? 'on' : 'off'
    } catch {
      return 'unavailable'
    }
  },

  /** Tells when the adapter, once opened, is switched on or off. Returns the function that stops listening. */
  onStateChange(listener: (isOn: boolean) => void): () => void {
    stateListeners.add(listener)
    return () => void stateListeners.delete(listener)
  },

  /**
   * Reports each device nearby, and again whenever it is heard, which may be many times a second. The phone
   * runs one scan at a time, so a new one replaces the last. Resolves with the function that stops it.
   */
  async scan(onDevice: (device: FoundDevice) => void): Promise<() => void> {
    const scan = (currentScan = {})
    const ble = await client()
    await ble.stopLEScan()
    await ble.requestLEScan({ allowDuplicates: true }, ({ device, localName, rssi, rawAdvertisement }) => {
      if (currentScan !== scan) return
      onDevice({
        deviceId: device.deviceId,
        name: device.name,
        localName: advertisedName(rawAdvertisement) ?? localName,
        // A phone that could not measure it says 127.
        RSSI: rssi === 127 ? undefined : rssi,
      })
    })
    return () => {
      if (currentScan !== scan) return
      currentScan = undefined
      ble.stopLEScan().catch(console.warn)
    }
  },

  async connect(deviceId: string): Promise<BluetoothConnection> {
    const ble = await client()
    let isOpen = false
    await new Promise<void>((resolve, reject) => {
      // Of an attempt that fails at once, Android's side of the plugin tells only this.
      const onDisconnect = () => {
        isOpen = false
        reject(new Error('Disconnected.'))
      }
      ble.connect(deviceId, onDisconnect, { timeout: CONNECT_TIMEOUT_MS }).then(resolve, reject)
    }).catch((error) => {
      // The plugin must forget this attempt, or its timer would break off the next one. This goes past the plugin's
      // queue, which may still wait for the attempt, and begins a new one.
      ble.disableQueue()
      ble.disconnect(deviceId).catch(console.warn)
      ble.enableQueue()
      throw error
    })
    isOpen = true
    return {
      services: () => ble.getServices(deviceId),
      write: (service, characteristic, bytes) =>
        ble.write(deviceId, service, characteristic, new DataView(bytes.slice().buffer), {
          timeout: WRITE_TIMEOUT_MS,
        }),
      notify: (service, characteristic, listener) =>
        ble.startNotifications(deviceId, service, characteristic, ({ buffer, byteOffset, byteLength }) => {
          if (isOpen) listener(new Uint8Array(buffer, byteOffset, byteLength))
        }),
      async disconnect() {
        isOpen = false
        await ble.disconnect(deviceId).catch(console.warn)
      },
    }
  },
}
