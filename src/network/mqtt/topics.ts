import { formatDateTime } from '@/common/dates'
import { settings } from '@/common/settings'
import { isRecord, parseJson, type Id } from '@/common/values'
import { decodeFeederProStatus, decodeGranaryStatus, decodeTowerProStatus, decodeTowerStatus } from './frames'

/** Pushed whenever a device's record changes. Any field may be missing. */
export interface DeviceRefreshMessage {
  tab?: string
  network?: string
  residualPercentage?: number | string
  lowFeedWarning?: boolean | number
  refreshTime?: string
  schedule?: number | string
  beginTime?: string
  status?: string
  startMode?: string
  remark?: string
  weight?: number | string
  density?: number | string
  initVolume?: number | string
  init?: number
  initDate?: string
  isLearnPercent?: string
  completedTime?: string
  deviceStatus?: number | string
  temperature?: number | string
  coverStatus?: number | string
}

function json<T extends object = Record<string, unknown>>(payload: Uint8Array): T | undefined {
  const value = parseJson(new TextDecoder().decode(payload))
  return isRecord(value) ? (value as T) : undefined
}

const refresh = json<DeviceRefreshMessage>

/** Towers send `refreshTime` as a time stamp or as a date. */
function towerRefresh(payload: Uint8Array): DeviceRefreshMessage | undefined {
  const message = refresh(payload)
  const time = message?.refreshTime
  return time
    ? { ...message, refreshTime: formatDateTime(/^\d+$/.test(time) ? Number(time) : time) }
    : message
}

/** On these topics only the fact that a message came matters. */
const nothing = () => undefined

/** Each topic template with its decoder. A payload that it cannot read is delivered as nothing. */
const DECODERS = {
  '/tower/$deviceNo/STATUS': decodeTowerStatus,
  '/tower/$deviceNo/REFRESH': towerRefresh,
  'granary/$deviceNo/STATUS': decodeGranaryStatus,
  'granary/$deviceNo/REFRESH': refresh,
  'towerPro/$deviceNo/STATUS': decodeTowerProStatus,
  'towerPro/$deviceNo/REFRESH': refresh,
  'feederPro/$deviceNo/STATUS': decodeFeederProStatus,
  '/feederPro/$deviceNo/host': json,
  '/feederPro/$deviceNo/infrared_calibration': json,
  '/velmar/granary/$pigFarmId_$tankId/refresh': json,
  '/velmar/granary/$tankId/refresh': nothing,
  '$SYS/brokers/$mqtt_node/clients/$deviceNo/connected': json,
  '$SYS/brokers/$mqtt_node/clients/$deviceNo/disconnected': json<{ reason?: string }>,
  '/tower/TOWER_QUALITY_LIST': nothing,
  '/tower/TOWER_AGING_LIST': nothing,
  'granary/GRANARY_QUALITY_LIST': nothing,
  'granary/GRANARY_AGING_LIST': nothing,
  'towerPro/TOWERPRO_QUALITY_LIST': nothing,
  'towerPro/TOWERPRO_AGING_LIST': nothing,
}

export type TopicTemplate = keyof typeof DECODERS
export type MessageOf<Template extends TopicTemplate> = ReturnType<(typeof DECODERS)[Template]>
export type TopicParams = Partial<Record<'deviceNo' | 'pigFarmId' | 'tankId', Id>>

export function resolveFrame<Template extends TopicTemplate>(template: Template, payload: Uint8Array) {
  return DECODERS[template](payload) as MessageOf<Template>
}

/** Gives nothing for a value with a wildcard in it, which would subscribe to other devices. */
export function fillTopic(template: TopicTemplate, params: TopicParams): string | undefined {
  const values = Object.entries({ ...params, mqtt_node: settings.mqttNode })
  const topic = values.reduce<string>(
    (text, [name, value]) => text.replace(`$${name}`, () => String(value)),
    template,
  )
  return /[+#]/.test(topic) ? undefined : topic
}
