// The farm's culling rules, and the breeding pigs that they flag.
import type { PigBreedingEliminationRule as CullingRule } from '@/network/http/farm-api/production/settings.types'
import type { FlaggedPig } from '@/network/http/farm-api/production/warnings.types'
import { DICTIONARIES } from '../../common/dictionaries'
import { defineFarmState } from '../farm-state'
import { bornAlive } from '../herd/events'
import { describePlace } from '../herd/houses'
import { SEX, STATUS, type Herd, type Pig } from '../herd/model'
import { daysSince, eventsOf, presentPigs } from '../herd/views'

/**
 * `relation` stands before the rule's value and `afterText` after it in the finished condition.
 * `sex` is tested before `flags`, so an indicator need not check it.
 */
interface Indicator {
  relation: string
  afterText: string
  sex: number
  flags(pig: Pig, value: number, herd: Herd): boolean
}

/**
 * Indicators 2, 3 and 4 share this count and differ in the result code that they pass.
 */
const checksWith = (herd: Herd, { earNumber }: Pig, result: number) =>
  eventsOf(herd, 'check', { earNumber }).filter(({ pregnancyResult }) => pregnancyResult === result).length

/**
 * The comparison is strict: with a value of 7, a pig at 7 days is passed over and one at 8 is
 * flagged. A change of status drops the pig at once.
 */
const waitsLonger =
  (status: number): Indicator['flags'] =>
  ({ state }, days) =>
    state.pigStatus === status && daysSince(state.statusTime) > days
const isOlder: Indicator['flags'] = ({ birthDate }, days) => daysSince(birthDate) > days

const indicator = (
  relation: string,
  afterText: string,
  flags: Indicator['flags'],
  sex = SEX.sow,
): Indicator => ({
  relation,
  afterText,
  sex,
  flags,
})

/** By the values of the dictionary `elimination_warning_type`. */
const CULLING_INDICATORS: Record<string, Indicator> = {
  1: indicator('达到', '胎', ({ state }, litters) => state.parity >= litters),
  2: indicator('达到', '次', (pig, count, herd) => checksWith(herd, pig, 3) >= count),
  3: indicator('达到', '次', (pig, count, herd) => checksWith(herd, pig, 2) >= count),
  4: indicator('达到', '次', (pig, count, herd) => checksWith(herd, pig, 4) >= count),
  5: indicator('少于', '头', ({ earNumber }, count, herd) =>
    eventsOf(herd, 'farrowing', { earNumber })
      .slice(0, 1)
      .some((litter) => bornAlive(litter) < count),
  ),
  6: indicator('超过', '天', waitsLonger(STATUS.weaned)),
  7: indicator('超过', '天', waitsLonger(STATUS.reserve)),
  8: indicator('超过', '天', isOlder),
  9: indicator('超过', '天', isOlder, SEX.boar),
}

/**
 * An unknown type gives an empty relation and no `afterText`; the `?? {}` keeps the destructuring
 * from throwing.
 */
function wordingOf({ type }: CullingRule) {
  const { relation = '', afterText } = CULLING_INDICATORS[type] ?? {}
  return { beforeText: (DICTIONARIES.elimination_warning_type?.[type] ?? '') + relation, afterText }
}

/**
 * A farm without pigs starts with no rules. The keys are types and leave `Object.entries` as text,
 * so `1: 3` becomes type '1' with value 3, which flags sows from parity 3 up.
 */
export const cullingRules = defineFarmState((herd): CullingRule[] =>
  Object.entries(herd.pigs.length ? { 1: 3, 2: 1, 3: 2, 6: 7, 9: 850 } : {}).map(([type, value]) => ({
    id: herd.nextId(),
    type,
    value,
    remark: '',
    status: 1,
    createBy: 1,
  })),
)

/**
 * The value may be text, hence `Number`; one that does not parse makes the comparisons false, so
 * nothing is flagged.
 */
export function flaggedPigs(herd: Herd, rule: CullingRule): FlaggedPig[] {
  const kind = CULLING_INDICATORS[rule.type]
  if (!kind) return []
  return presentPigs(herd)
    .filter((pig) => pig.type === kind.sex && kind.flags(pig, Number(rule.value), herd))
    .map((pig) => ({
      ...describePlace(herd, pig.state),
      pigBreedingId: pig.id,
      earNumber: pig.earNumber,
      pigStatus: pig.state.pigStatus,
      parity: pig.state.parity,
      dayAge: daysSince(pig.birthDate),
      condition: wordingOf(rule).beforeText + rule.value + kind.afterText,
    }))
}

/** A rule as the platform lists it: worded, and with the number of pigs that it flags. */
export function describeCullingRule(herd: Herd, rule: CullingRule) {
  // The wording and the count are spread last, so they replace copies that an update may have
  // stored with the rule.
  return { ...rule, ...wordingOf(rule), number: flaggedPigs(herd, rule).length }
}
