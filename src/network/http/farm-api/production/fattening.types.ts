// The fattening groups. A count is the group's own number when it is taken over, and text when typed.
import type { Id } from '@/common/values'
import type { PageAndSize, Period } from '../types'
import type { Withdrawable } from './herd.types'
import type { Recorded, Signed } from './nursery.types'
import type { YoungLeave, YoungLeaveForm } from './suckling.types'

/** A group in stock. Feed intake and the move to the reserve herd name it by `id`, all else by `groupId`. */
export interface PigPorkStock {
  id: number
  groupId: number
  groupName: string
  pigHouseId?: number
  pigHouse?: string
  pigHouseColumnsId?: number
  pigColumnsCode?: string
  position?: string
  /** The head count. */
  porkNumber: number
  dayAge: number
  estimateAvgWeight?: number
  estimateTotalWeight?: number
  /** Dead and culled. */
  deathNumber?: number
  lotSurvivalRate?: string
  /** The expected day of sale. Only the groups that await it have one. */
  goOutDate?: string
}

export interface StockQuery extends PageAndSize {
  pigGroupName?: string
  pigHouseId?: Id
  pigHouseIdStr?: string
  dayAgeStart?: Id
  dayAgeEnd?: Id
}

export interface PigPorkEntry {
  pigGroupName: string
  approachTime: string
  /** A code of `approachType`. */
  approachType: number
  varietyName?: string
  pigHouse?: string
  pigColumnsCode?: string
  number: number
  dayAge: number
  weight?: number
  remark?: string
}

/** Without a `pigGroupName` the platform numbers the new group. */
export interface PigPorkEntryForm extends Signed {
  approachTime: string
  approachType?: Id
  birthDate?: string
  variety?: Id
  pigGroupName?: string
  pigHouseId?: Id
  pigHouseColumnsId?: Id
  number?: Id
  weight?: Id
  price?: Id
}

export interface PigPorkTransferGroup extends Recorded {
  transferDate: string
  outPigGroupName: string
  outHouseName?: string
  inPigGroupName: string
  inHouseName?: string
  num: number
}

export interface PigPorkTransferGroupForm extends Signed {
  transferDate: string
  outPigGroupId?: Id
  inPigGroupId?: Id
  num?: Id
}

export interface PigPorkLeaveRecord extends YoungLeave {
  pigGroupName: string
  leaveTime: string
  /** A code of `leaveType`. */
  type: number
  /** In yuan a kg. */
  unitPrice?: number
  pigHouse?: string
  pigColumnsCode?: string
  /** Comes only with the detail. */
  position?: string
}

export type PigPorkLeaveQuery = PageAndSize & Period & { pigGroupName?: string; leaveType?: Id }

export interface PigPorkLeaveForm extends YoungLeaveForm {
  leaveTime: string
  pigHouseId?: Id
  pigHouseColumnsId?: Id
  pigGroupId?: Id
  type?: Id
  unitPrice?: Id
}

/** One pig that has joined the reserve herd. */
export interface PigPorkToReserve extends Withdrawable, Recorded {
  transferDate: string
  outGroupName: string
  earNumber: string
  outHouseName?: string
  outHouseColumnsCode?: string
  inHouseName?: string
  inHouseColumnsCode?: string
  /** 1 boar, 2 sow. */
  type: number
  varietyName?: string
  farmName?: string
  createTime?: string
}

export interface ReserveRow {
  earNumber: string
  inHouseId: Id
  inHouse: string
  inHouseColumnsId: Id
  inHouseColumns: string
}

export interface PigPorkToReserveForm extends Signed {
  transferDate: string
  pigPorkStockId?: Id
  variety?: Id
  type?: Id
  /** 1: the platform counts on from the first ear number and pen. 2: every pig has a row. */
  rule: Id
  /** These four go with rule 1. */
  num?: Id
  firstEarNumber?: string
  inHouseId?: Id
  inHouseColumnsId?: Id
  /** These two go with rule 2. `selectVal` is where the house wheels stood. */
  number?: Id
  itemList: (ReserveRow & { selectVal: [number, number] })[]
}

export interface FeedFilter {
  pigGroupName: string
  pigHouseName: string
}

/** What a group ate on one day, in kg, beside the platform's estimates. */
export interface PigFeedRecord {
  groupName?: string
  pigHouse?: string
  porkNumber?: number
  approachTimeStr?: string
  dayAge?: number
  estimateTotalFeedWeight?: number
  estimateAvgFeedWeight?: number
  actualFeedIntake?: number
  feedTimeStr?: string
  feedPercentageDifference?: Id
}

/** A group that has no intake recorded for the day. */
export interface FeedCandidateGroup extends Pick<
  PigPorkStock,
  'groupName' | 'pigHouse' | 'porkNumber' | 'dayAge' | 'estimateTotalWeight'
> {
  pigPorkStockId: number
}

export interface PigFeedEntry {
  pigPorkStockId: number
  /** As it was typed. */
  actualFeedIntake: string
  feedTime: string
}
