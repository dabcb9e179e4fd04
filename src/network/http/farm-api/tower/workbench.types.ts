// The workbench's records. Towers, tower pro and silos have the same ones, behind their own endpoints.
import type { Id } from '@/common/values'
import type { Paging, Period, StoredFile } from '../types'
import type { Figure } from '../devices.types'

export interface FeedType {
  id: Id
  name: string
  /** As the platform stores it. `densityString` is the same in kg/m³. */
  density: number
  densityString: string
  updateByName?: string
  updateTime?: string
}

export interface DensityChange {
  densityString: string
  createTime?: string
  createByName?: string
}

export interface FarmDevices {
  farmId: Id
  farmName: string
  onFarmCount: number
  sumFarmCount: number
  /** Feed used, in tonnes. */
  expend: number
}

export interface DeviceOverview {
  time: string
  sumCount: number
  onCount: number
  offCount: number
  /** Records without a bound device. */
  noBondCount: number
  farmDetailList?: FarmDevices[] | null
}

export interface FaultWarning {
  name: string
  pigFarmName: string
  createTime: string
  deviceNo: string
  msg: string
}

export interface MeasurementException {
  deviceNo: string
  farmName: string
  towerName: string
  exception: string
  time: string
}

export interface AfterSalesRequest {
  deviceNo: string
  /** What is exchanged: 1 the device, 2 its control box, 3 both. */
  type: number
  remark: string
}

/** A time of day at which the platform measures. */
export interface DeviceTimer {
  id: Id
  /** "HH:mm"; empty while none is set. */
  timers?: string | null
  enable: boolean
  /** Empty means every device of the family. */
  deviceIds?: Id[] | null
  /** Read-only: never sent back. */
  devices?: unknown
}

export interface NamedDevice {
  id: Id
  name: string
}

export interface TimedDevice {
  name: string
  residualWeightView?: string | null
}

/** 0 is the daily report, 1 the one for a pig sale. */
export type FeedReportType = 0 | 1

export interface ReportedFeed {
  feedId: Id
  name: string
  weight: number
  usedWeight?: number
}

export interface SaleFeed extends ReportedFeed {
  handTotal: number
  predictSellDay: number
  /** Pigs sold a day, as the platform works it out. */
  predictSellHandDay?: number
  /** Kilograms a head. */
  appetite: number
}

export interface NewFeedReport {
  reportType: FeedReportType
  reportDate: string
  breedingList?: ReportedFeed[] | null
  fat?: SaleFeed | null
  weight?: number
}

export interface FeedReport extends NewFeedReport {
  id: Id
  number: string
  usedWeight?: number
}

export interface OpenFeed {
  name: string
  /** The tonnes reported, and those that can still be picked up. */
  weightInput: number
  mayWeight: number
}

/** A feed report that a bill can be written against. */
export interface OpenReport {
  id: Id
  number: string
  reportType: FeedReportType
  details?: OpenFeed[] | null
}

export interface NewPickBill {
  baseId: Id
  reportType: FeedReportType
  pickDate: string
  details: (OpenFeed & { pickWeight: string })[]
}

export interface PickBill {
  /** The key by which the bill is deleted. */
  baseId: Id
  number: string
  pickDate: string
  details?: { name: string; pickWeight: Figure }[] | null
}

export interface Car {
  id: Id
  carCode: string
  driverName: string
  mobile: string
  idCard: string
}

export interface NewDelivery {
  carId: Id
  location: string
  fileList: StoredFile[]
  poundWeightTon: string
  /** Joined by ",". */
  towerIds: string
}

export interface Delivery {
  updateTime: string
  measuredWeight?: Figure
  poundWeightTon: Figure
  carNumber: string
  location: string
  towerName: string
  fileList?: StoredFile[] | null
}

export interface GrowthInputs {
  towerId: Id
  beginDate: string
  endDate: string
  amount: Figure
  avgWeight: Figure
}

export interface GrowthRatio {
  feedEfficiency: Figure
  /** Kilograms. */
  avgDayUsed: Figure
}

export interface GrowthRecord extends GrowthInputs, GrowthRatio {
  createTime: string
}

export interface FaultQuery extends Paging, Period {
  name?: string
}

export interface ExceptionQuery extends Paging, Period {
  farmName?: string
}

/** Feed reports and pick-up bills, whose endpoints call the page `pageNumber`. */
export interface DocumentQuery extends Period {
  pageNumber: number
  pageSize: number
  number?: string
}
