// Feeding a farrowing house by hand and by the clock. Weights are in g.
import type { Id } from '@/common/values'
import type { Amount } from './hosts.types'

export interface ManualFeeding {
  pigHouseId: Id
  /** The feeders' ids. */
  deviceId: Id[]
  feedWeight: Amount
  waterWeight: Amount
}

export interface FarrowingManualFeedingRun {
  id: Id
  createTime?: string
  pigHouseName?: string
  deviceCount?: number
  /** What each feeder was to drop. */
  feedWeight?: Amount
  createName?: string
}

export interface FarrowingManualFeedingResult {
  deviceNo: string
  /** 0 failed, 1 succeeded. */
  feedStatus: number
  actualFeedVolume?: Amount
  remark?: string | null
}

export interface FeederTimerRow {
  /** Empty until it is saved. */
  id: Id
  pigHouseId: Id
  /** "HH:mm". */
  timers: string
  /** Its share of the day's feed. */
  feedPercentage: Amount
  enable: boolean
  type: number
}

/** A row is deleted by sending its id switched off, without a time. */
export type SavedTimer = FeederTimerRow | Pick<FeederTimerRow, 'id' | 'enable' | 'type'>
