// What hosts and feeders send through the broker.
import { BROKER_NODE } from '../core/broker'
import { now, times } from '../core/helpers'
import type { FarmCall } from '../production/farm-state'
import { feederRecord, hostRecord, WORK, type StoredFeeder, type StoredHost } from './hosts'

/** What the broker itself tells of a device's connection. `takenover` is an old one that the device has replaced. */
export function sendBrokerEvent(
  { world }: Pick<FarmCall, 'world'>,
  clientid: string,
  event: 'connected' | 'disconnected',
  reason = 'normal',
) {
  world.publish(`$SYS/brokers/${BROKER_NODE}/clients/${clientid}/${event}`, { clientid, reason })
}

/** Changes a host and tells the broker. Of one that goes offline only the broker's own event is heard. */
export function changeHost(call: FarmCall, host: StoredHost, change: Partial<StoredHost>) {
  Object.assign(host, { updateTime: now() }, change)
  if (host.online) call.world.publish(`/feederPro/${host.hostDeviceNo}/host`, hostRecord(call, host))
  else sendBrokerEvent(call, host.hostDeviceNo, 'disconnected')
}

/** As `changeHost`, for a feeder: its record, and a binary status frame. */
export function changeFeeder(call: FarmCall, feeder: StoredFeeder, change: Partial<StoredFeeder>) {
  Object.assign(feeder, change)
  if (!feeder.online) return sendBrokerEvent(call, feeder.deviceNo, 'disconnected')
  call.world.publish(`/feederPro/${feeder.deviceNo}/infrared_calibration`, feederRecord(call, feeder))
  const frame = [0x20, 0x24, ...times(20, () => 0), feeder.workStatus, 0xcc, 0xdd, 0, 0]
  call.world.publish(`feederPro/${feeder.deviceNo}/STATUS`, Uint8Array.from(frame))
}

/** Keeps a feeder busy for a few seconds, after which `outcome` holds. */
export function work(
  call: FarmCall,
  feeder: StoredFeeder,
  workStatus: number,
  outcome: () => Partial<StoredFeeder>,
) {
  changeFeeder(call, feeder, { workStatus })
  call.world.after(4000, () => changeFeeder(call, feeder, { workStatus: WORK.idle, ...outcome() }))
}
