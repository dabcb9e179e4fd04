import type { Id } from '@/common/values'
import type { Figure } from '../devices.types'
import type { Tower } from '../tower/towers.types'

export interface Silo extends Omit<Tower, 'capacity' | 'houses' | 'houseIds'> {
  /** The latest measured stock, in tonnes. */
  weight?: Figure
  /** The text of a second badge. */
  feedTab?: string | null
  /** 1 when a heating module is fitted. */
  hotModule?: number | null
  /** "Working" while it heats. */
  hotModuleStatus?: string | null
}

export type SiloSettings = Pick<Silo, 'id' | 'name' | 'feedTypeId' | 'feedType' | 'density'> & {
  warning: number
}

/** The tonnes that went in and out. */
export interface Flow {
  add?: Figure
  use?: Figure
}

/** The stock of all silos on one day. */
export interface SiloFeedTotals extends Flow {
  date?: string
  totalWeight?: Figure
  percentage?: Figure
  feedTypeData?: (Flow & { feedType: string; residualWeight: Figure })[] | null
}

export interface SiloDay {
  day: string
  add: Figure
  used: Figure
  weight: Figure
}

export interface SiloInfoCard {
  name: string
  feedType?: string | null
  lastEmptyTime?: string | null
  emptyAfterAdd?: Figure
  last5DayFeedVos?: SiloDay[] | null
}

/** The time from one measurement to the next. */
export interface SiloReportRow extends Flow {
  logId: Id
  preDayStr?: string | null
  dayStr?: string | null
  /** The row takes a weighbridge slip, and may be given it now. */
  isShow?: boolean
  allowSaveBdWeight?: boolean
  variationString?: string | null
  surplusString?: string | null
  temperature?: Figure
  humidity?: Figure
  /** A note, which may hold line breaks. */
  isLearnPercent?: string | null
}

export interface SiloLogInterval {
  preLogTime: string
  logTime: string
}

export interface WeighbridgeSlip {
  logId: Id
  /** Feed was taken out during the interval. */
  haveOut: boolean
  /** The tonnes that went in. */
  bdWeight: number
}

/** A silo of the partner firm's system. */
export interface NewSiloRecord {
  id: Id
  /** The partner's own id, which names the topics and the log. */
  tankId?: Id | null
  pigFarmId?: Id
  tankName?: string
  /** Empty while no material is assigned. */
  productName?: string | null
  capacityPercent?: Figure
  /** Tonnes. */
  weight?: Figure
  /** m³. */
  volume?: Figure
  /** kg/m³. */
  unitWeight?: Figure
  materialColor?: string | null
  /** Metres. */
  materialHighest?: Figure
  materialLowest?: Figure
  materialAverage?: Figure
  /** One for each measuring device: "运行", "异常"… */
  deviceStatus?: string[] | null
  updateTimeStr?: string | null
  /** The partner's point-cloud page. */
  h5Address?: string | null
}

export interface NewSiloBaseData extends Pick<NewSiloRecord, 'tankName' | 'productName'> {
  /** m³. */
  initCapacity?: Figure
  info?: { deviceId?: Id | null; deviceStatus?: string | null; temperature?: Figure }[] | null
}

export interface NewSiloLog {
  scanTime: string
  weight?: Figure
  volume?: Figure
}
