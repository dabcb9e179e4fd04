import type { DeviceRecord, Figure } from '../devices.types'

export interface Tower extends DeviceRecord {
  /** Tonnes. */
  capacity?: Figure
  /** The linked houses' names and ids, each joined by ",". */
  houses?: string | null
  houseIds?: string | null
  // These only travel back in the refresh post.
  change?: unknown
  click?: unknown
  cover?: unknown
  isSelect?: unknown
  initVolumeLong?: Figure
  residualVolumeLong?: Figure
}

export type TowerSettings = Pick<
  Tower,
  'id' | 'name' | 'capacity' | 'dataStatus' | 'density' | 'feedType' | 'feedTypeId' | 'houseIds' | 'warning'
>

export interface BatchMeasureResult {
  name?: string
  deviceNo?: string | null
  network?: string | null
  sn?: string | null
  beginTime?: string | null
  remark?: string | null
}

export type OnOrOff = 'ON' | 'OFF'
