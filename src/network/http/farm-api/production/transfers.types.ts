// Breeding pigs moved within a farm or to another, and their backfat.
import type { Id } from '@/common/values'
import type { Paging } from '../types'
import type { Withdrawable } from './herd.types'

export interface PigTransfer {
  id: number
  createTime: string
  /** The house that the pigs went into. */
  houseName?: string
  /** The head count. */
  cnt: number
  /** 1 into a house, 2 into pens by ear number, 3 from pen to pen. */
  type: number
}

export interface MovedPig {
  earNumber?: string
  /** Codes of `HouseType`. */
  outHouseType?: number
  inHouseType?: number
  outHouseName?: string
  inHouseName?: string
  outColCode?: string
  inColCode?: string
}

export interface PigTransferDetail {
  ext?: Pick<PigTransfer, 'type' | 'createTime' | 'cnt'> | null
  list?: MovedPig[] | null
}

export interface PenMove {
  pigId: Id
  colId: Id
}

export interface PenMovesIntoHouse {
  inHouseId: Id
  details: PenMove[]
}

/** A house type, one of its houses, or a pen of that. */
export interface PenTreeNode {
  id: Id
  name: string
  children?: PenTreeNode[] | null
  /** The id of the pig in a pen. */
  ext?: Id | null
}

export interface BackfatRecord {
  measureTime: string
  count: number
  operatorName?: string
  backFatDetailList?: { earNumber: string; valueName?: string; remark?: string }[] | null
}

export interface BackfatForm {
  measureTime: string
  pigHouseId?: Id
  operatorId: Id
  /** `value` is of the dictionary `back_fat_value`. */
  backFatDetailList: { pigBreedingId: Id; value?: Id; remark?: string }[]
}

export interface FarmTransfer extends Withdrawable {
  /** 1 boar, otherwise sow. */
  pigType?: number
  earNumber: string
  changeFarmTime: string
  outFarm?: string
  outHouse?: string
  outColCode?: string
  inCompany?: string
  inFarm?: string
  inHouse?: string
  inColCode?: string
  createTime?: string
  operatorName?: string
  remark?: string
}

export interface FarmTransferQuery extends Paging {
  earNumber?: string
  startChangeFarmTime?: string
  endChangeFarmTime?: string
}

/** What has not been chosen travels as empty text. */
export interface FarmTransferForm {
  changeFarmTime: string
  operatorId: Id
  list: { pigBreedingId: Id; earNumber: string; houseColumnsInId: Id; houseColumnsInCode: string }[]
  inFarmId: Id
  inHouseId: Id
  inHouseStr: string
  /** Whether the pigs go into pens: "1" yes, "2" no. */
  field: string
  /** 1 the pens in order from the first one, 2 a pen chosen for each pig. */
  rules: number
  firstColId: Id
  firstColCode: string
  remark: string
}
