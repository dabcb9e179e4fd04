import type { BluetoothService, FoundDevice } from '@/platform'

/** The device's end of one connection. */
export interface DeviceLink {
  /** Reaches the app only if it has switched this characteristic's notifications on. */
  notify(characteristic: string, bytes: Uint8Array): void
}

export interface SimulatedDevice extends FoundDevice {
  services: BluetoothService[]
  /**
   * Accepts a connection and returns what takes its writes. Throwing here refuses the connection. A write is
   * acknowledged when that function has finished, and fails when it throws.
   */
  accept(link: DeviceLink): (bytes: Uint8Array, characteristic: string) => void | Promise<void>
}

const sources: (() => SimulatedDevice[])[] = []

/** Puts devices near the simulated phone. `devices` is asked anew each time, so it may follow the phone's settings. */
export const addBluetoothDevices = (devices: () => SimulatedDevice[]) => void sources.push(devices)

export const devicesNearby = () => sources.flatMap((devices) => devices())
