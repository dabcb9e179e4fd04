// The farrowing houses' feeder hosts, their slave feeders and the pens that these serve.
import type { Id } from '@/common/values'
import type { PageAndSize } from '../types'

/** The platform writes some numbers as text. */
export type Amount = number | string | null

/** The customer firm's houses have neither `type` nor `code`. */
export interface FeederHouse {
  id: Id
  name: string
  type?: number
  /** Names the house's type. */
  code?: string
}

export interface HostKey {
  hostDeviceNo: string
}

/** The controller of a farrowing house's feeders. */
export interface FeederHost extends HostKey {
  /** The farm's name for it. */
  hostDeviceAlias: string
  /** Its serial number. */
  hostDeviceName?: string
  pigHouseId?: Id
  pigHouseName?: string
  /** A code of `HostStatus`. */
  status: number
  /** 1 while it is online. */
  onlineStatus: number
  enable: boolean
  /** 2 is Wi-Fi, anything else cellular. */
  networkMode?: number
  signalStrength?: Amount
  deviceCount?: number
  deviceOnlineCount?: number
  deviceOfflineCount?: number
  /** Date and time, joined by "T". */
  updateTime?: string | null
}

export interface HostQuery extends PageAndSize {
  /** 1 the farm's hosts, 2 those on the factory's bench. */
  deviceSource: number
  pigHouseId?: Id
  hostDeviceAlias?: string
}

export type HostNaming = Pick<FeederHost, 'hostDeviceNo' | 'hostDeviceAlias' | 'pigHouseId'>

/** The feeder of one pen. */
export interface SlaveFeeder {
  /** Sent as `deviceId`. */
  id: Id
  deviceNo: string
  /** It is bound to a pen. */
  bind: boolean
  /** The pen's label. Its last part after a "-" is the pen's number. */
  position: string
  columnId?: Id | null
  workStatus?: number
  /** 1 while it is online. */
  onlineStatus: number
  /** 0 not calibrated, 1 calibrating, 2 failed, 3 succeeded. */
  calibrationStatus?: number
  enable: boolean
  earNumber?: string | null
  /** In kg. */
  todayActualFeed?: Amount
  todayActualWater?: Amount
  /** In g. */
  residualWeight?: Amount
}

export interface FeederQuery extends PageAndSize, HostKey {
  houseId?: Id
  position: string
  deviceNo: string
}

export type HostPenQuery = PageAndSize & HostKey & { position: string }

/** Today's feed and water against their targets, in kg. */
export interface DayProgress {
  targetFeed?: Amount
  todayActualFeed?: Amount
  targetWater?: Amount
  todayActualWater?: Amount
}

export interface WeekUsage {
  weekUsageFeed?: { time: string; value: Amount }[] | null
  /** One for each day of `weekUsageFeed`. */
  weekUsageWater?: { value: Amount }[] | null
}

export type HostDataSum = DayProgress & WeekUsage

export interface FeederOnlineTotal {
  feederOnlineCount?: number
  feederTotalCount?: number
}

export type DateRange = 'day' | 'month' | 'year'

/** In tonnes. The lists run in the order of `houseNameList`. */
export interface FeederDataAnalysis {
  actualFeed?: Amount
  targetFeed?: Amount
  actualWater?: Amount
  targetWater?: Amount
  houseNameList?: { houseName: string }[] | null
  feedList?: { value: Amount }[] | null
  waterList?: { value: Amount }[] | null
}

/** The gestation, reserve, boar, farrowing and nursery houses. */
export type HouseKind = 'ph' | 'hb' | 'gz' | 'fm' | 'by'

/** Of each kind of house its devices, its day's tonnes (`s…`) and its share of the day; `ys` is the year's tonnes. */
export type FeederHomeFigures = Partial<
  Record<HouseKind | `s${HouseKind}` | `s${HouseKind}Percent` | 'ys', Amount>
>

/** A pen without a feeder. */
export interface FreePen {
  id: Id
  code: string
  pigHouseId: Id
  pigId?: Id | null
  earNumber?: string | null
  /** 1 while its sow is yet to farrow. */
  stageType?: number | null
  backFat?: Amount
}

/** A pen of one row of a house. */
export interface RowPen {
  id: Id
  position: string
  /** A feeder is bound to it. */
  bind?: boolean
  hasPig?: boolean
  pigId?: Id | null
  earNumber?: string | null
}

export interface PenBinding {
  deviceId: Id
  columnId: Id
  pigHouseId: Id
  pigId?: Id
  earNumber?: string
}

/** What a feeder needs to know of its sow. */
export interface FeederSow {
  earNumber?: string | null
  backFat?: Amount
  /** 0 before farrowing, anything else after it. */
  pigStatus?: Amount
  /** Her days in that stage. */
  stage?: Amount
  parity?: Amount
  /** Shown as the day of mating. */
  statusTime?: string | null
}

export interface ChosenSow extends FeederSow {
  id: Id
}

/** A sow in the customer firm's own system. */
export interface FirmSow extends ChosenSow {
  individualNumber: string
  /** In words. */
  status: string
  statusId: string
}

export interface FieldKey {
  columnId: Id
  deviceId: Id
}

/** A pen with its feeder and its sow. Weights are in g. */
export interface FeederFieldDetail extends FeederSow, HostDataSum {
  deviceNo: string
  singleSheetFeedWeight?: Amount
  residualWeight?: Amount
  pigBreedId?: Id | null
  alertFeedAmount?: Amount
}

export type ClearableFeeder = Pick<SlaveFeeder, 'position' | 'deviceNo' | 'residualWeight'>
export type BoundPig = Pick<SlaveFeeder, 'position' | 'deviceNo' | 'earNumber'>

export interface Clearing {
  executeTime: string
  details?: { deviceNo: string; taskStatus: number }[] | null
}

/** A sow that ate less than she should have. Amounts are in g. */
export interface FeederAlert extends Pick<SlaveFeeder, 'position' | 'earNumber'> {
  alertFeedAmount?: Amount
  yesterdayFeedAmount?: Amount
}

export interface StrategyDeviceRow extends BoundPig {
  /** 0 before farrowing, anything else after it. */
  pigStatus: number
  /** A value of that phase's dictionary. */
  feedStrategy?: Id | null
}
