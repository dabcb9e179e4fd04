import { immuneConditions, lookUp, optionsOf } from '@/common/code-tables'
import { today } from '@/common/dates'
import { ImmuneCondition, ImmuneTarget } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'

const { Age, AfterMating, BeforeFarrowing, AfterFarrowing, FixedDate, AfterEntry } = ImmuneCondition

const ALLOWED = {
  [ImmuneTarget.Fattening]: [Age, FixedDate],
  [ImmuneTarget.Boar]: [Age, FixedDate],
  [ImmuneTarget.Sow]: [AfterMating, BeforeFarrowing, AfterFarrowing, FixedDate],
  [ImmuneTarget.Suckling]: [Age, FixedDate],
  [ImmuneTarget.Nursery]: [Age, FixedDate],
  [ImmuneTarget.Gilt]: [Age, FixedDate, AfterEntry],
}

export const allows = (target: unknown, condition: unknown) =>
  !!lookUp<number[]>(ALLOWED, target)?.some((allowed) => sameId(allowed, condition))

export const conditionsFor = (target: unknown) =>
  optionsOf(immuneConditions).filter(({ value }) => allows(target, value))

export const isFixedDate = (condition: unknown) => sameId(condition, FixedDate)

/** Days that were typed stay, whatever they are counted from. */
export const valueUnder = (condition: unknown, value: Id) =>
  isFixedDate(condition) ? today() : Number.isNaN(Number(value)) ? '0' : value
