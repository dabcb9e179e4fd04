// How breeding pigs come onto the farm, and how they leave it.
import type { Id } from '@/common/values'
import type { StoredFile } from '../types'
import type { PigBreeding, Withdrawable } from './herd.types'

/** The pig as it was on the day of its entry. */
export interface Entry extends Pick<
  PigBreeding,
  | 'type'
  | 'earNumber'
  | 'approachTime'
  | 'approachType'
  | 'pigStatus'
  | 'varietyName'
  | 'pigHouse'
  | 'pigColumnsCode'
  | 'dayAge'
  | 'sourceFarm'
  | 'remark'
> {
  operatorName?: string
}

/** What a single entry and a batch both send. A `…Str` is the name of a choice. */
export interface EntryForm {
  approachTime: string
  type?: number
  typeStr?: string
  variety?: string
  varietyStr?: string
  approachType?: string
  approachTypeStr?: string
  pigHouseId?: Id
  pigHouseStr?: string
  pigHouseColumnsIdStr?: string
  pigStatus?: number
  pigStatusStr?: string
  /** The day of the mating, check, farrowing or weaning that put her in that state. */
  statusTime?: string
  /** Only for a sow that has been checked. */
  matingDate?: string
  parity?: Id
  healthyNumber?: string
  dayAge?: Id
  /** Always empty: the platform works it out from the age. */
  birthDate: string
  sourceFarm?: string
  operatorId: Id
  operatorStr?: string
  remark?: string
}

export interface SingleEntryForm extends EntryForm {
  earNumber?: string
  pigHouseColumnsId?: Id
}

export interface BatchEntryForm extends EntryForm {
  num: string
  pigRuleName?: string
  /** The platform counts up from this one, unless `earNumberList` names them all. */
  firstEarNumber?: string
  earNumberList: string[]
  /** The platform takes the pens in order from this one. */
  firstColId?: Id
}

export interface Leave extends Withdrawable {
  /** 1 boar, 2 sow. */
  pigType: number
  earNumber: string
  leaveTime: string
  /** A code of `leaveType`. */
  type: number
  weight?: number
  price?: number
  operatorName?: string
  remark?: string
  /** These two come only with the detail. */
  createTime?: string
  fileList?: StoredFile[] | null
}

export interface LeaveForm {
  leaveTime: string
  /** The pigs' ids. */
  list?: Id[]
  type?: Id
  typeStr?: string
  /** Both are totals over all the pigs. */
  weight?: Id
  price?: Id
  operatorId: Id
  operatorStr?: string
  remark?: string
  fileList?: StoredFile[]
}
