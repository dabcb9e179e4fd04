// A device that has been put on the network, and is not yet anybody's.
import { refuse } from '../core/handlers'
import { times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { NEARBY_DEVICES, type DeviceKind } from './devices'

export const STATUS: Record<DeviceKind, { root: string; marker: number[]; headLength: number }> = {
  tower: { root: '/tower', marker: [0xaa, 0xbb], headLength: 12 },
  towerPro: { root: 'towerPro', marker: [0xff, 0xee], headLength: 16 },
  granary: { root: 'granary', marker: [0xff, 0xee], headLength: 16 },
  feeder: { root: 'feederPro', marker: [0x20, 0x24], headLength: 16 },
}

/** For a device that belongs to no family's simulation. State 1 is standby, and 2 measuring. */
export function sendStatusFrame(
  world: World,
  kind: DeviceKind,
  deviceNo: string,
  { temperature = 19, state = 1 } = {},
) {
  const { root, marker, headLength } = STATUS[kind]
  const head = [...marker, ...times(headLength - marker.length, (index) => deviceNo.charCodeAt(index) || 0)]
  const data = [0, 0, temperature, 0, 25, 48, state, 0, 0, 26]
  world.publish(`${root}/${deviceNo}/STATUS`, Uint8Array.from([...head, ...data, 0xcc, 0xdd, 0, 0]))
}

/** By device number: its network mode, and what ends its reports. */
const newcomers = defineState(() => new Map<string, { netMode: number; hush(): void }>())

/** The device reports every two seconds from now on, until it is bound. */
export function joinNetwork(world: World, kind: DeviceKind, deviceNo: string, netMode: number) {
  if (!NEARBY_DEVICES.some((device) => device.kind === kind && device.deviceNo === deviceNo))
    refuse('设备不存在')
  newcomers(world).get(deviceNo)?.hush()
  const hush = world.every(2000, () => sendStatusFrame(world, kind, deviceNo))
  newcomers(world).set(deviceNo, { netMode, hush })
}

/** Hands the device over to its family's simulation. Returns its network mode. */
export function adopt(world: World, deviceNo: string): number {
  const { netMode, hush } = newcomers(world).get(deviceNo) ?? refuse('设备未联网，请先配网')
  hush()
  return netMode
}
