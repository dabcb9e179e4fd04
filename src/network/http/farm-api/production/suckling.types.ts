// Piglets that are still with a sow.
import type { Id } from '@/common/values'
import type { Paging, Period, StoredFile } from '../types'
import type { Withdrawable } from './herd.types'

/** A sow's litter. */
export interface PigPiggy {
  /** The litter's own id; the sow's is `pigBreedingId`. */
  id: number
  pigBreedingId: number
  earNumber: string
  /** The live piglets, and their age in days. */
  number: number
  dayAge: number
  position?: string
  pigHouse?: string
  pigHouseId?: number
  pigColumnsCode?: string
}

export interface Fostering {
  transferDate: string
  pigEarNumberOut: string
  pigEarNumberIn: string
  transferNumber: number
  operatorName?: string
  remark?: string
}

export interface FosteringQuery extends Paging, Period {
  earNumberOut?: string
  earNumberIn?: string
}

export interface FosteringForm {
  transferDate: string
  pigEarNumberOut?: string
  pigEarNumberIn?: string
  transferNumber?: string
  operatorId: Id
  remark?: string
}

/** What the records of suckling and nursery leaves have in common. Weight and price are totals. */
export interface YoungLeave extends Withdrawable {
  number: number
  weight?: number
  price?: number
  operatorName?: string
  remark?: string
  /** These two come only with the detail. */
  createTime?: string
  fileList?: StoredFile[] | null
}

/** What their forms have in common. */
export interface YoungLeaveForm {
  number?: Id
  weight?: Id
  price?: Id
  operatorId: Id
  remark?: string
  fileList: StoredFile[]
}

export interface PigletLeave extends YoungLeave {
  leaveTime: string
  /** 1 boar, 2 sow. */
  pigType?: number
  earNumber: string
  leaveAge?: number
  /** A code of `leaveType`. */
  type?: number
  typeName?: string
  leavingReasonName?: string
}

export interface PigletLeaveForm extends YoungLeaveForm {
  leaveTime: string
  /** The litter's `id`. */
  pigId?: Id
  earNumber?: string
  houseId?: Id
  houseIdStr?: string
  pigColumnsCode?: string
  leaveAge?: number
  /** The live piglets before the leave. */
  piggyNum?: number
  type?: Id
  typeStr?: string
  leavingReason?: Id
  leavingReasonStr?: string
  operatorStr?: string
}
