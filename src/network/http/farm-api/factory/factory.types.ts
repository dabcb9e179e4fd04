// What the factory's tools read and send. Towers, silos and lidded towers share their records.
import type { Id } from '@/common/values'
import type { HostKey } from '../feeder/hosts.types'
import type { Figure } from '../devices.types'
import type { Paging, Period } from '../types'

export type PeriodQuery = Paging & Required<Period>

export interface DeviceCondition {
  /** "在线" or "离线". */
  networkStatus?: string | null
  /** A key of `deviceStatusList`. */
  deviceStatus?: string | null
  temperature?: Figure
  deviceErrorInfo?: string | null
}

/** A device in one of the two tests. */
export interface BenchRecord {
  /** Of the test, not of the device. */
  id: Id
  /** Of the device's record. Its 19 digits do not fit a number. */
  towerId: string
  deviceNum?: string | null
  taskNo?: string | null
  /** A code of `Pass`, as a number or as text. */
  pass: Id
  remark?: string | null
  deviceStatus?: DeviceCondition | null
}

export interface CheckResult {
  pass: Id
  /** 0 when the platform decided, 1 when a tester did. */
  handle?: Id | null
  /** The precision, in hundredths of a percent. */
  rightPercent?: number | null
}

export interface QualityCheckRecord extends BenchRecord, CheckResult {
  logId?: Id | null
  /** How often the device has come back from its ageing test. */
  again?: number | null
  /** Present once a precision has been measured. */
  percent?: Figure
  history?: (CheckResult & { startTime?: string | null })[] | null
}

interface AgingRun {
  sn?: string | null
  remark?: string | null
  startTime?: string | null
  /** In seconds. */
  longTime?: number | null
  runCount?: number | null
  errCount?: number | null
}

export interface AgingRecord extends BenchRecord, AgingRun {}

export interface Anomaly {
  createTime?: string | null
  completedTime?: string | null
  remark?: string | null
}

export interface PastCheck extends CheckResult {
  createTime?: string | null
  sn?: string | null
  remark?: string | null
}

export interface CheckedDevice {
  deviceQualityCheck?: PastCheck[] | null
}

export interface QualityCheckHistoryRow extends CheckedDevice {
  deviceNum: string
}

export interface AgingHistoryRow extends CheckedDevice, AgingRun {}

export interface Verdict {
  id: Id
  pass: boolean
  remark?: string
}

export type AgingQuery = PeriodQuery & { pass: Id }

export interface AgingStart {
  /** In hours. */
  duration: string
  /** Without any, every waiting test starts. */
  ids: Id[] | null
}

export interface CheckStop {
  deviceNo: string
  taskNo?: string
}

/** Without any field, every running test stops. */
export type AgingStop = Partial<CheckStop & { agingId: Id }>

export interface ReCheck {
  /** The device's `towerId`. */
  id: string
  remark: string
}

export interface DeviceLookupRecord {
  farmName?: string | null
  towerName?: string | null
  deviceNo: string
  sn?: string | null
  deviceStatus?: DeviceCondition | null
}

export interface ForcedUnbinding {
  /** The device's number or its serial number. */
  deviceNo: string
  isReset: 0 | 1
}

export interface FeederNumber extends HostKey {
  deviceYear: string
  deviceMonth: string
  deviceNumber: string
  concatenatedDeviceNumber: string
}

export interface ScaleFeeder {
  id: Id
  deviceNo: string
  name?: string | null
  /** How its weight check, or its tare, stands: 0 not begun, 1 under way, 2 failed, 3 done. */
  checkWeight: number
}

export type ScaleQuery = Paging & HostKey & { deviceNo: string }

export interface ScaleOrder extends HostKey {
  /** The feeders' ids, despite the name. */
  deviceNo: Id[]
}

export interface TestedFeeder {
  deviceNo: string
  detail?: { createTime?: string | null; status?: string | null }[] | null
  /** In g. */
  residualWeight?: Figure
  qualityFailReason?: string | null
  agingFailReason?: string | null
}

export type FeederTestQuery = PeriodQuery & HostKey

export interface Conclusion {
  deviceNo: string
  /** 1 fails the feeder, 2 passes it. */
  quality: 1 | 2
}
