// The records that every production page shares.
import type { Id } from '@/common/values'
import type { PageAndSize } from '../types'

export interface House {
  id: number
  name: string
  /** A code of `HouseType`. */
  type: number
  /** Heads the houses of one type in the house picker. */
  code: string
  /** 1 numbered pens, 2 rows of pens. */
  mode: Id
  totalColumns: number
  rowColumns?: { row: string; columns: number }[] | null
}

/** A pen. */
export interface HouseColumn {
  id: number
  code: string
  /** Set while a pig occupies it. */
  pigId?: number | null
}

export interface PigBreeding {
  id: number
  earNumber: string
  /** 1 boar, 2 sow. */
  type: number
  /** A value of the dictionary `breeding_pig_breed`. */
  variety: string
  varietyName?: string
  /** A code of `pigStatus`. */
  pigStatus: number
  /** The day on which that state began. */
  statusTime: string
  statusDay: number
  dayAge: number
  parity: number
  expectedDate?: string
  pigHouseId: number
  pigHouse?: string
  pigHouseType?: number
  pigHouseColumnsId?: number
  pigColumnsCode?: string
  /** 1 while the pig is on the farm. */
  presenceStatus: number
  approachTime: string
  /** A code of `approachType`. */
  approachType: number
  price?: number | string
  weight?: number | string
  backFatName?: string
  sourceFarm?: string
  remark?: string
  /** A nursing sow's live piglets, and their age in days. */
  piggyNumber?: number
  piggyDayAge?: number
  /** Set for a pig that was booked in as goods; its ear number cannot be changed. */
  suppliesId?: Id
}

/** A group of young pigs, as the group pickers list it. */
export interface GroupEntry {
  id: number
  name: string
  /** The head count. */
  number: number
  dayAge: number
  /** House and pen as one text. */
  position?: string
  pigHouseId?: number
  pigHouseName?: string
  pigHouseColumnsId?: number
  pigHouseColumnsCode?: string
}

/** One of the groups in a house. */
export interface HouseGroup {
  id: number
  pigGroupName: string
  /** The head count. */
  num: number
  pigHouseColumnsId?: number
  pigHouseColumnsCode?: string
}

/** A record that may be withdrawn for as long as the platform says so. */
export interface Withdrawable {
  id: number
  allowedRollBack?: boolean
}

export interface PigQuery extends PageAndSize {
  earNumber?: string
  /** 1 boars, 2 sows. */
  type?: Id
  /** Codes of `pigStatus`, joined by ",". */
  pigStatuses?: Id
  pigHouseId?: Id
}

/** Each picker sends its own subset. */
export interface PigPickerQuery extends PigQuery {
  typeList?: Id
  presenceStatus?: Id
  pigHouseTypeNot?: Id
  source?: Id
  startTime?: string
}

export interface ArchiveQuery extends PigQuery {
  variety?: string
  pigColumnsCode?: string
  parity?: Id
  loseTime?: string
}

export interface HouseQuery extends Partial<PageAndSize> {
  type?: Id
  name?: string
  pigFarmId?: Id
}

export interface NewHouse {
  name: string
  type: Id
  mode: Id
  totalColumns: Id
  rowColumns: { row: string; columns: Id }[]
}

/** The house as it was loaded, with its new name and type. */
export type EditedHouse = Partial<Omit<House, 'type'>> & { type?: Id }

/** Who did the work. */
export interface Operated {
  operatorId: Id
  operatorStr?: string
}

/** The pen into which a pig moves with an event. */
export interface MovedInto {
  inHouseId?: Id
  inHouseStr?: string
  inColId?: Id
  inColIdStr?: string
}

/** Where a sow stood when she joined a batch. */
export type BatchSow = Pick<
  PigBreeding,
  'earNumber' | 'pigHouseId' | 'pigHouseColumnsId' | 'pigHouseType' | 'parity'
> & { pigBreedingId: Id }

/** The total of an archive. */
export interface HeadCount {
  data?: number | null
}
