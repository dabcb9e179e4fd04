// What the platform raises from the farm's warning rules.
import type { Id } from '@/common/values'
import type { Paging, Period } from '../types'
import type { PigBreedingEliminationRule } from './settings.types'

export interface FeedIntakeWarning {
  pigHouseName: string
  groupCount: number
}

/** A culling rule with the number of pigs that it flags. */
export interface CullingWarning extends PigBreedingEliminationRule {
  number: number
}

export interface FlaggedPig {
  pigBreedingId: Id
  earNumber: string
  position?: string
  pigStatus?: number | null
  parity?: number
  dayAge?: number
  /** The culling item that flagged the pig. */
  condition?: string
}

export interface ImmuneWarning {
  id: Id
  programName: string
  totalNumber: number
}

/** A group or a pig for which a programme is due. Further fields travel back unchanged. */
export interface DueImmunisation {
  pigGroupId?: Id | null
  groupName?: string | null
  pigBreedingId?: Id | null
  earNumber?: string | null
  piggyId?: Id | null
  /** A code of `immuneTargets`. */
  immuneType: number | string
  immuneTypeName: string
  immuneItemName: string
  dayAge?: number
  overdueDay?: number
  pigStatus?: number | null
  matingDate?: string | null
  laborDate?: string | null
  /** The head count of a group. */
  number?: number | null
  approachTime?: string | null
  position?: string
}

/** A programme carried out for a due row. */
export interface ImmunisationRecord extends DueImmunisation {
  immuneDate: string
  pigGroupName?: string | null
  remark?: string
  createByName?: string
}

export interface SuppliesWarning {
  id: Id
  name: string
  /** A code of `warningTarget`. */
  conditionIndex: number | string
  totalNumber: number
}

/** Goods that are running out, or one goods-in batch that is about to expire. */
export interface CaughtGoods {
  suppliesId?: Id
  suppliesName: string
  type: string
  unit: string
  num: number
  vender?: string
  suppliesAddId?: Id
  addNo?: string
  addDate?: string
  prodDate?: string
  exceDate?: string
}

/** Each caller sends its own subset. */
export interface ImmunisationQuery extends Paging, Period {
  currId?: Id
  pigBreedingId?: Id
  pigGroupId?: Id
  piggyId?: Id
  earNumber?: string
  pigGroupName?: string
  immuneType?: Id
}
