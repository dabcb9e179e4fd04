import { immuneConditions, lookUp, optionsOf } from '@/common/code-tables'
import { today } from '@/common/dates'
import { sameId } from '@/common/values'

const FIXED_DATE = '4'
const BY_AGE = ['0', FIXED_DATE]

/** The codes of `immuneConditions` that each of `immuneTargets` allows. */
const ALLOWED = {
  0: BY_AGE,
  1: BY_AGE,
  2: ['1', '2', '3', FIXED_DATE],
  3: BY_AGE,
  4: BY_AGE,
  5: [...BY_AGE, '5'],
}

export const allows = (target: unknown, condition: unknown) =>
  !!lookUp(ALLOWED, target)?.includes(String(condition))

export const conditionsFor = (target: unknown) =>
  optionsOf(immuneConditions).filter(({ value }) => allows(target, value))

export const isFixedDate = (condition: unknown) => sameId(condition, FIXED_DATE)

export const startingValue = (condition: unknown) => (isFixedDate(condition) ? today() : '0')
