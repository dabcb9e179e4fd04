// The groups of weaned piglets. A count is the group's own number when it is taken over, and text when typed.
import type { Id } from '@/common/values'
import type { Paging, Period } from '../types'
import type { YoungLeave, YoungLeaveForm } from './suckling.types'

/** A row of the nursery archive. */
export interface PigChildGroup {
  groupId: number
  groupName: string
  pigHouseName?: string
  pigColumnsCode?: string
  position?: string
  /** The head count. */
  number: number
  /** The age in days. */
  ageDate: number
}

export interface Recorded {
  operatorName?: string
  remark?: string
}

export interface Signed {
  operatorId: Id
  remark?: string
}

export type GroupRecordQuery = Paging & Period & { pigGroupName?: string }

export interface GroupTransfer extends Recorded {
  turnDate: string
  number: number
  outGroupName: string
  inGroupName: string
}

export interface GroupTransferForm extends Signed {
  turnDate: string
  outGroupId?: Id
  inGroupId?: Id
  number?: Id
}

/** Of a nursery group or a fattening group. */
export interface HouseTransfer extends Recorded {
  transferDate: string
  pigGroupName: string
  outHouseName?: string
  outHouseColumnsCode?: string
  inHouseName?: string
  inHouseColumnsCode?: string
  /** The group that the platform put the pigs into. */
  inPigGroupName?: string
  num: number
}

export interface HouseTransferForm extends Signed {
  transferDate: string
  pigGroupId?: Id
  inHouseId?: Id
  inHouseColumnsId?: Id
  num?: Id
}

export interface NurseryEntry extends Recorded {
  inDate: string
  pigGroupName: string
  pigHouseName?: string
  pigHouseColumnsCode?: string
  weight?: number
  price?: number
  /** By its name; filters and forms send its code. */
  inType?: string
  number: number
}

/** With neither `pigGroupId` nor `pigGroupName` the platform numbers a new group. */
export interface NurseryEntryForm extends Signed {
  inDate: string
  inType?: Id
  dayAge?: Id
  pigGroupId?: Id
  pigGroupName?: string
  pigHouseId?: Id
  pigHouseColumnsId?: Id
  number?: Id
  weight?: Id
  price?: Id
}

export interface ToFattening extends Recorded {
  id: number
  allowedRollBack?: boolean
  fatDate: string
  childGroup: string
  fatGroup: string
  number: number
  inHouseName?: string
  inColumnsCode?: string
  weight?: number
  price?: number
}

/** With neither `fatGroupId` nor `fatGroupName` the platform numbers a new group. */
export interface ToFatteningForm extends Signed {
  fatDate: string
  childGroupId?: Id
  number?: Id
  variety?: Id
  fatGroupId?: Id
  fatGroupName?: string
  fatHouseId?: Id
  fatHouseColumnsId?: Id
  weight?: Id
  price?: Id
}

export interface PigChildOutRecord extends YoungLeave {
  outDate: string
  pigGroupName: string
  dayAge?: number
  /** These two by their names. */
  outType?: string
  deathCause?: string
  /** A code of `leaveType`. */
  outTypeValue?: Id
}

export interface NurseryLeaveForm extends YoungLeaveForm {
  outDate: string
  pigGroupId?: Id
  pigGroupName?: string
  outDayAge?: number
  outType?: Id
  deathCause?: Id
}
