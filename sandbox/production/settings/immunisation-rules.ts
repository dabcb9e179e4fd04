// The farm's immunisation programmes, who they are due for, and the records of having carried them out.
import dayjs from 'dayjs'
import { immuneConditions, immuneTargets, lookUp } from '@/common/code-tables'
import { sameId } from '@/common/values'
import type { ImmuneWarningRule as ImmuneRule } from '@/network/http/farm-api/production/settings.types'
import type { DueImmunisation, ImmunisationRecord } from '@/network/http/farm-api/production/warnings.types'
import { cycle, daysAgo } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { describePlace } from '../herd/houses'
import { DUE, SEX, STATUS, type Herd, type Pig } from '../herd/model'
import { daysSince, presentPigs } from '../herd/views'

/**
 * The records made at the start carry no `immuneProgramId`, so they do not count as carrying out a
 * programme in `dueRows`.
 */
export interface ImmuneRecord extends ImmunisationRecord {
  id: number
  immuneProgramId?: number
}

/**
 * The fields left out are added afterwards, from `targetOf` and from the rule or record at hand.
 */
type Subject = Omit<DueImmunisation, 'immuneType' | 'immuneTypeName' | 'immuneItemName'>

/**
 * Each item named in `PROGRAMMES` must occur here, because its id is found by its position in this
 * list.
 */
const ITEMS = ['猪瘟', '口蹄疫', '伪狂犬', '蓝耳病', '圆环病毒', '细小病毒', '腹泻二联']

/** Programme, item, target, condition, value. */
const PROGRAMMES = [
  ['母猪产前腹泻免疫', '腹泻二联', '2', '2', 21],
  ['后备母猪进场细小免疫', '细小病毒', '5', '5', 7],
  ['哺乳仔猪圆环首免', '圆环病毒', '3', '0', 14],
  ['保育仔猪猪瘟首免', '猪瘟', '4', '0', 35],
  ['肥猪口蹄疫二免', '口蹄疫', '0', '0', 90],
  ['种公猪伪狂犬普免', '伪狂犬', '1', '4', -20],
] as const

/**
 * Each row carries one id, under a name that tells its kind: `pigGroupId`, `pigBreedingId` or
 * `piggyId`. `isSameSubject` depends on that. An unknown target gives no rows.
 */
function subjectsOf(herd: Herd, target: string): Subject[] {
  const groups = (wanted: string) =>
    herd.groups
      .filter(({ stage, number }) => stage === wanted && number > 0)
      .map((group) => ({
        pigGroupId: group.id,
        groupName: group.name,
        number: group.number,
        dayAge: daysSince(group.birthDate),
        position: describePlace(herd, group).position,
      }))
  // For a nursing sow the start of her status serves as the labour date. Other pigs get none, so
  // condition 3 does not apply to them.
  const pigs = (matches: (pig: Pig) => boolean) =>
    presentPigs(herd)
      .filter(matches)
      .map(({ id, earNumber, birthDate, approachTime, state }) => ({
        pigBreedingId: id,
        earNumber,
        approachTime,
        dayAge: daysSince(birthDate),
        pigStatus: state.pigStatus,
        matingDate: state.matingDate,
        laborDate: state.pigStatus === STATUS.nursing ? state.statusTime : undefined,
        position: describePlace(herd, state).position,
      }))
  // A litter has no record of its own: it goes by its sow's id and ear number, and its age runs
  // from the start of her status. An absent or zero `piggyNumber` drops it.
  const litters = () =>
    presentPigs(herd)
      .filter(({ state }) => state.piggyNumber)
      .map(({ id, earNumber, state }) => ({
        piggyId: id,
        groupName: `BR-${earNumber}`,
        number: state.piggyNumber,
        dayAge: daysSince(state.statusTime),
        position: describePlace(herd, state).position,
      }))
  // These are functions so that a lookup walks the herd for the one target asked for.
  const byTarget: Record<string, () => Subject[]> = {
    0: () => groups('fattening'),
    1: () => pigs(({ type }) => type === SEX.boar),
    // Reserve sows are left to target 5, so no sow falls under both targets.
    2: () => pigs(({ type, state }) => type === SEX.sow && state.pigStatus !== STATUS.reserve),
    3: litters,
    4: () => groups('nursery'),
    5: () => pigs(({ type, state }) => type === SEX.sow && state.pigStatus === STATUS.reserve),
  }
  return byTarget[target]?.() ?? []
}

/** Negative before the programme is due, and not a number when it does not apply. */
function daysOverdue({ immuneCondition, value }: ImmuneRule, subject: Subject): number {
  // A missing date gives NaN, which runs through the subtraction and fails the `>= 0` test in
  // `dueRows`.
  const since = (day?: string | null) => (day ? daysSince(day) : NaN)
  const days = Number(value)
  const byCondition: Record<string, () => number> = {
    0: () => Number(subject.dayAge) - days,
    1: () => since(subject.matingDate) - days,
    // The value counts back from the expected farrowing. With 21, the result reaches 0 when the
    // days since mating equal `DUE.farrowing` less 21, and grows by one a day from there.
    2: () => (subject.pigStatus === STATUS.pregnant ? since(subject.matingDate) - DUE.farrowing + days : NaN),
    3: () => since(subject.laborDate) - days,
    // Under this condition the value is a calendar date, not a number of days, so `days` is not
    // used. A date 20 days ahead gives -20.
    4: () => dayjs().startOf('day').diff(value, 'day'),
    5: () => since(subject.approachTime) - days,
  }
  return byCondition[immuneCondition]?.() ?? NaN
}

/**
 * Two subjects of different kinds share no id field, so this works only as long as `sameId` is
 * false for two missing ids.
 */
const isSameSubject = (a: Subject, b: Subject) =>
  sameId(a.pigBreedingId, b.pigBreedingId) ||
  sameId(a.pigGroupId, b.pigGroupId) ||
  sameId(a.piggyId, b.piggyId)

const targetOf = (immuneType: string) => ({
  immuneType,
  immuneTypeName: lookUp(immuneTargets, immuneType) ?? '',
})

/**
 * The items come first because the rules refer to their ids. A programme whose target has nobody
 * in this herd is left out.
 */
export const immunisation = defineFarmState((herd) => {
  const items = ITEMS.map((itemName) => ({ id: herd.nextId(), itemName }))
  const rules = PROGRAMMES.filter(([, , target]) => subjectsOf(herd, target).length).map(
    ([programName, immuneItemName, immuneType, immuneCondition, days]): ImmuneRule => ({
      id: herd.nextId(),
      immuneItemId: cycle(items, ITEMS.indexOf(immuneItemName)).id,
      immuneItemName,
      programName,
      mode: 1,
      ...targetOf(immuneType),
      immuneCondition,
      immuneConditionName: lookUp(immuneConditions, immuneCondition),
      value: immuneCondition === '4' ? daysAgo(days) : days,
      remark: '',
      status: 1,
      createBy: 1,
    }),
  )
  // Each subject gets two records, at 0.4 and 0.8 of the shortest of its age, its time on the farm
  // (60 days if unknown) and 90 days. A pig aged 400 days that came 100 days ago gets 36 and 72
  // days ago; a litter aged 10 days gets 4 and 8. No record thus precedes birth or arrival.
  const records = Object.keys(immuneTargets).flatMap((target) =>
    subjectsOf(herd, target).flatMap((subject, index) =>
      ['蓝耳病', '伪狂犬'].map((immuneItemName, round): ImmuneRecord => ({
        ...subject,
        ...targetOf(target),
        id: herd.nextId(),
        immuneItemName,
        immuneDate: daysAgo(
          Math.floor(
            Math.min(
              Number(subject.dayAge),
              subject.approachTime ? daysSince(subject.approachTime) : 60,
              90,
            ) *
              (0.4 + round * 0.4),
          ),
        ),
        createByName: herd.nameOf(cycle([3, 1, 2], index + round)),
      })),
    ),
  )
  return { items, rules, records }
})

/** Those for whom a programme is due and not yet recorded, the longest overdue first. */
export function dueRows(herd: Herd, rule: ImmuneRule, records: ImmuneRecord[]) {
  // A subject is matched against the records of this programme alone; the same item given under
  // another programme does not clear it. A row at 0 days is due today and stays in.
  const done = records.filter(({ immuneProgramId }) => immuneProgramId === rule.id)
  return subjectsOf(herd, rule.immuneType)
    .map((subject) => ({
      ...subject,
      ...targetOf(rule.immuneType),
      immuneProgramId: rule.id,
      immuneItemId: rule.immuneItemId,
      immuneItemName: rule.immuneItemName,
      overdueDay: daysOverdue(rule, subject),
    }))
    .filter((row) => row.overdueDay >= 0 && !done.some((record) => isSameSubject(record, row)))
    .sort((a, b) => b.overdueDay - a.overdueDay)
}
