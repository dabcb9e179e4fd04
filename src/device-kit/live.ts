import { PALETTE } from '@/common/palette'
import { settings } from '@/common/settings'
import type { Id } from '@/common/values'
import type { DeviceRecord } from '@/network/http/farm-api/devices.types'
import type { FarmResult } from '@/network/http/farm-result'
import type { MessageOf, TopicTemplate } from '@/network/mqtt/topics'
import type { Mqtt } from '@/network/mqtt/use-mqtt'
import { navigateTo } from '@/runtime'
import { permits, type DeviceCode, type DeviceFamily } from './family'

export const OFFLINE = '离线'
export const CONNECTED_TOPIC = '$SYS/brokers/$mqtt_node/clients/$deviceNo/connected'
export const DISCONNECTED_TOPIC = '$SYS/brokers/$mqtt_node/clients/$deviceNo/disconnected'

/** A status frame under the names of the device's record. */
export type Vitals = Pick<
  DeviceRecord,
  'network' | 'deviceStatus' | 'temperature' | 'humidity' | 'coverStatus'
>

type StatusWatcher = (mqtt: Mqtt, deviceNo: string, listener: (vitals: Vitals) => void) => void

/** A family whose devices report over MQTT. */
export interface LiveFamily extends DeviceFamily {
  refreshTopic: Extract<TopicTemplate, `${string}/REFRESH`>
  /** Made with `statusTopic`. */
  watchStatus: StatusWatcher
  /** Reads a device's record. */
  find(id: Id): Promise<FarmResult<DeviceRecord>>
  /** What the point-cloud page calls the record's id. */
  cloudKey: string
}

/** A short frame says nothing of the fields that it lacks, so they keep their last values. */
const reported = (vitals: Vitals): Vitals =>
  Object.fromEntries(Object.entries(vitals).filter(([, value]) => value !== undefined))

/** Each family's frames name their fields and number their states differently; `adapt` evens that out. */
export const statusTopic =
  <Template extends TopicTemplate>(
    template: Template,
    adapt: (frame: NonNullable<MessageOf<Template>>) => Vitals,
  ): StatusWatcher =>
  (mqtt, deviceNo, listener) =>
    mqtt.subscribe(template, { deviceNo }, (frame) => frame && listener(reported(adapt(frame))))

/** Why a broker ends a device's old connection when the device has just opened another. */
const REPLACED = ['takenover', 'takeovered', 'discarded']

/** Tells when a device has gone offline, and when it is back. */
export function watchPresence(mqtt: Mqtt, deviceNo: string, listener: (isOnline: boolean) => void) {
  mqtt.subscribe(CONNECTED_TOPIC, { deviceNo }, () => listener(true))
  mqtt.subscribe(DISCONNECTED_TOPIC, { deviceNo }, (event) => {
    if (!REPLACED.includes(event?.reason ?? '')) listener(false)
  })
}

/** Something that a tap does with a device. */
export interface DeviceAction<Device> {
  /** The permission code it takes, without the family's prefix. */
  code?: DeviceCode
  /** What a user without the code is told. */
  refusal?: string
  open?(device: Device): unknown
}

export function act<Device>(family: DeviceFamily, action: DeviceAction<Device>, device: Device) {
  if (permits(family, action.code, action.refusal)) return action.open?.(device)
}

/** Shows one scan of a device. The page wants a missing log written out as "null". */
export function openPointCloud(family: Pick<LiveFamily, 'cloudKey'>, id: Id, logId?: Id | null) {
  const query = new URLSearchParams({
    [family.cloudKey]: String(id),
    logId: String(logId || null),
    role: '0',
  })
  return navigateTo('/pages/webview/webview', {
    title: '检测状态',
    url: `${settings.pointCloudPageUrl}?${query}`,
  })
}

export const isBound = ({ tab }: Pick<DeviceRecord, 'tab'>) => tab !== 'UnBind'

/** Of a device's record, or of its calibration run. */
export const isCalibrated = ({ init }: Pick<DeviceRecord, 'init'>) => init === 1

/** A measurement or a calibration is under way. */
export const isScanning = ({ tab }: Pick<DeviceRecord, 'tab'>) =>
  tab === 'MeasureIn' || tab === 'CalibrationIn'

const SIGNAL_COLORS: Record<string, string> = { 强: PALETTE.rust, 中: PALETTE.yellow, 弱: PALETTE.scarlet }

export const signalColor = (signal?: string | null) =>
  SIGNAL_COLORS[signal ?? ''] ?? 'var(--color-text-muted)'
