import type { Id } from '@/common/values'
import type { DeviceRecord, Figure, MeasureInfo, ReportRow } from '../devices.types'

/** A tower that feeds other towers and no house. */
export type TransferTower = Pick<DeviceRecord, 'id' | 'name' | 'feedType' | 'feedTypeId' | 'density'>

/** A tower with a lid. */
export interface TowerPro extends DeviceRecord {
  /** 0 when the lid has no motor. */
  cover?: number | null
  /** The linked houses' names and ids, each joined by ",". */
  houses?: string | null
  houseIds?: string | null
  transferTowerPro?: TransferTower[] | null
}

export interface TowerProSettings extends Pick<
  TowerPro,
  'id' | 'name' | 'warning' | 'feedType' | 'feedTypeId' | 'density' | 'houseIds' | 'houses'
> {
  /** The transfer towers' ids, joined by ",". */
  towerProId: string
}

export interface TowerProRun extends MeasureInfo {
  network?: string | null
}

export interface TowerProReportRow extends Omit<ReportRow, 'dayStr'> {
  logId: Id
  time?: string | null
  /** The weighbridge weight in tonnes, once one was entered. */
  bdWeightString?: Figure
  isLearnPercent?: string | null
}

export type LidCommand = 'OPEN' | 'CLOSE' | 'STOP'

export interface LidOperation {
  createTime?: string | null
  /** 0 closed, 1 opened, 2 stopped. */
  operate?: Id | null
  /** 1 when it worked. */
  success?: Id | null
  remark?: string | null
}
