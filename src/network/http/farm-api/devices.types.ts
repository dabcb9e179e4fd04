// The records that towers, silos and lidded towers have in common.
import type { Id } from '@/common/values'

/** The platform sends a figure now as a number, now as text. */
export type Figure = number | string | null

/** What towers, silos and lidded towers have in common. */
export interface DeviceRecord {
  id: Id
  name?: string
  /** Empty while no device is bound. */
  deviceNo?: string | null
  /** The state badge: "Normal", "UnBind", "UnAssociation", "UnCalibration", "MeasureIn", "CalibrationIn"… */
  tab?: string | null
  /** "在线" or "离线" in lists; on a detail the signal, "强", "中" or "弱". */
  network?: string | null
  /** 1 is cellular, anything else Wi-Fi. */
  netMode?: number | null
  residualPercentage?: Figure
  /** Tonnes. */
  residualWeight?: Figure
  /** m³. */
  residualVolume?: Figure
  /** kg/m³. */
  density?: Figure
  feedType?: string | null
  feedTypeId?: Id | null
  /** 1 once the volume is calibrated. */
  init?: number | null
  /** m³. */
  initVolume?: Figure
  /** The low-feed alarm level, in percent. */
  warning?: Figure
  lowFeedWarning?: boolean | number | null
  todayAdd?: Figure
  todayUse?: Figure
  /** The progress of a running measurement or calibration, in percent. */
  schedule?: Figure
  refreshTime?: string | null
  temperature?: Figure
  humidity?: Figure
  deviceStatus?: string | null
  dataStatus?: Id | null
  /** The state of a motorised lid: its name in a record, its number in a status frame. */
  coverStatus?: Id | null
}

export interface DevicePage<Device> {
  list?: Device[] | null
  /** How many match the filter. */
  count?: number
}

export interface FeedStock {
  feedType: string
  residualWeight: Figure
  /** The towers that hold it. Only lidded towers tell. */
  detail?: Pick<DeviceRecord, 'name' | 'residualWeight'>[] | null
}

export interface TowerFeedTotal {
  totalWeight?: Figure
  percentage?: Figure
  feedTypeData?: FeedStock[] | null
}

export interface TowerInfoCard extends Pick<
  DeviceRecord,
  'id' | 'name' | 'residualWeight' | 'feedType' | 'density'
> {
  /** The linked houses' names, joined by ",". */
  houses?: string | null
  /** The measurement that the point-cloud page shows. */
  bdLogId?: Id | null
  used?: { day: string; used: Figure }[] | null
}

/** The radar fitted to a tower. */
export interface RadarDevice {
  name?: string
  deviceNo?: string
  /** The signal: "强", "中" or "弱". */
  status?: string | null
  /** The signal, where `status` only says whether the radar is online. */
  networkStatusValue?: string | null
  /** Days left. */
  warrantyPeriod?: number | null
  versionCode?: Id | null
  version?: string | null
  /** The industrial controller's. */
  ipcVersion?: Id | null
  iccid?: string | null
}

export interface TaskTime {
  id: Id
  /** "HH:mm". */
  triggerTime: string
  timers?: string | null
}

/** The current or latest measurement, or calibration, of a device. */
export interface MeasureInfo {
  /** "starting", "running", "completed", "cancel", "nothing", "invalid" or "exception". */
  status?: string | null
  /** "手动", "自动", "校准"… */
  startupMode?: string | null
  beginTime?: string | null
  completedTime?: string | null
  taskNo?: string | null
  schedule?: Figure
  weight?: Figure
  density?: Figure
  initVolume?: Figure
  remark?: string | null
  /** From a weighbridge ticket. */
  bdWeight?: Figure
  bdWeightRemind?: string | null
  isLearnPercent?: string | null
  // A calibration adds these.
  init?: number | null
  initDate?: string | null
  initId?: Id | null
  lastInitId?: Id | null
  initSuccessId?: Id | null
  isFirstInit?: boolean | null
  /** The log of the template point cloud. */
  meshId?: Id | null
}

export interface MeasureAllResult {
  totalStarted?: number
  failCount?: number
  failMessage?: { failDevice: string; failReason: string }[] | null
}

export interface ReportQuery {
  towerId: Id
  /** "default" is a free period, from `time` to `endTime`. */
  type: 'day' | 'month' | 'default'
  time: string
  endTime?: string
}

export interface ReportTotals {
  addTotal?: Figure
  useTotal?: Figure
}

export interface ReportRow {
  dayStr?: string
  /** 1 feed was added, -1 feed was used, 0 neither. */
  status?: number
  variationAddString?: string
  variationString?: string
  surplusString?: string
}

/** Names a tower, a silo or a lidded tower. */
export interface ByTower {
  towerId: Id | undefined
}

/** Names the device that is bound to one. */
export interface ByDevice {
  deviceNo?: string | null
}
