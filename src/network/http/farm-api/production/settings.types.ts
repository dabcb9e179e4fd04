// The numbers and rules from which the platform raises a farm's warnings.
import type { Id } from '@/common/values'

export interface Switchable {
  id: number
  /** 1 on, 2 off. */
  status: number
}

export interface FarmProductionConfig {
  id: number
  /** The indicator. */
  merit: string
  days: Id
  updateTime?: string
}

/** A threshold of the production warnings. */
export interface ProductionTip extends FarmProductionConfig, Switchable {
  typeName: string
}

export interface WarningRule extends Switchable {
  remark: string
  createBy: Id
}

export interface ImmuneItem {
  id: number
  itemName: string
}

export interface ImmuneWarningRule extends WarningRule {
  /** 1 an existing item was chosen, 2 a new one was named. */
  mode?: Id
  immuneItemId: Id
  immuneItemName: string
  programName: string
  /** A code of `immuneTargets`. */
  immuneType: string
  immuneTypeName?: string
  /** A code of `immuneConditions`. */
  immuneCondition: string
  immuneConditionName?: string
  /** Days, or the fixed date. */
  value: number | string
}

export interface PigBreedingEliminationRule extends WarningRule {
  /** A value of the dictionary `elimination_warning_type`. */
  type: string
  value: number | string
  /** The platform's wording on either side of the value. */
  beforeText?: string | null
  afterText?: string | null
}

export interface GoodsWarningConfig extends WarningRule {
  name: string
  /** Codes of `warningTarget` and of `warningFormula`. */
  conditionIndex: string
  conditionExp: string
  /** A quantity, or the days left until expiry. */
  conditionVal: number | string
  suppliesId: Id
  suppliesName: string
  vender?: string
}

/** An article of the warehouse, with its stock in `num`. */
export interface StockedItem {
  id: number
  name: string
  num?: number
  unit?: string
  vender?: string
}

/** A rule as its form makes it, before the platform has stored it. */
export type NewRule<Rule extends WarningRule> = Omit<Rule, 'id' | 'status' | 'createBy'>

export type CullingRuleForm = Pick<PigBreedingEliminationRule, 'type' | 'value' | 'remark'>
