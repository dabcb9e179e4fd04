import type { Id } from '@/common/values'
import type { Figure } from '../devices.types'

/** One material of a waybill. */
export interface WaybillEntry {
  /** The material's code. */
  id?: Id | null
  name?: string | null
  netWeight?: Figure
  netWeightUnit?: string | null
  density?: Figure
  densityUnit?: string | null
}

interface Consignment {
  /** The carrier's own number. */
  wayBillNumber?: string | null
  shipper?: string | null
  /** The receiver. */
  delivery?: string | null
}

export interface WaybillInfo extends Consignment {
  orderNumber?: string
  /** It has already been assigned to towers. */
  orderUsed?: boolean | null
  /** When the load was weighed. */
  createTime?: string | null
  lastUpTime?: string | null
  deliveryNumber?: string | null
  entries?: WaybillEntry[] | null
}

export interface WaybillAssignment extends Omit<WaybillInfo, 'entries'>, Omit<WaybillEntry, 'id' | 'name'> {
  feedType?: string | null
  feedTypeId?: Id | null
  /** The towers, in the order of choosing. */
  ids: Id[]
  lastUpdateTime?: string | null
  weighingTime?: string | null
}

export interface WaybillLogEntry {
  orderNumber: string
  towerProCount?: number | null
  operatorName?: string | null
  createTime?: string | null
}

interface AssignedFeed {
  feedTypeName?: string | null
  feedTypeId?: Id | null
  /** kg. */
  netWeight?: Figure
  deliveryNumber?: string | null
  /** kg/m³. */
  density?: Figure
  towerPro?: { towerProName?: string | null }[] | null
}

export interface WaybillLogDetail extends Consignment {
  weighingTime?: string | null
  lastUpdateTime?: string | null
  feedType?: AssignedFeed[] | null
}
