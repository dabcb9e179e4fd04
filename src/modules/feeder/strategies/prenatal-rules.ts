import type { Part } from '@/common/lay-over'
import { deepCopy, hasValue } from '@/common/values'
import type { Amount } from '@/network/http/farm-api/feeder/hosts.types'
import type {
  PrenatalAmount,
  PrenatalStrategy,
  PrenatalTemplate,
  PrenatalTimer,
} from '@/network/http/farm-api/feeder/strategies.types'
import type { Problem } from '@/page-kit'
import { sharesProblem } from '../times/time-rules'

export const StrategyMode = { OneAmount: 0, ByGrade: 1 } as const

const GROUPED_GRADES = [[1, 2], [3, 4], [5]]

/** Grades of body condition that are fed alike. */
export interface GradeGroup {
  grades: number[]
  feedWeight: Amount
  ratio: Amount
}

/** A strategy's amounts as they are edited: `amount` in the one mode, `groups` in the other. */
export interface Ration {
  name: string
  strategyMode: number
  amount: Amount
  groups: GradeGroup[]
  /** The amounts that its template offers. */
  offers?: PrenatalAmount[]
}

/** A prenatal strategy while it is edited. */
export interface PrenatalDraft extends Ration {
  timers: PrenatalTimer[]
  enable: boolean
}

export const PRENATAL_PARTS: Part<PrenatalDraft>[] = [
  {
    name: '饲喂量',
    fields: ['name', 'strategyMode', 'amount', 'groups', 'offers'],
    by: ['name', 'amount', 'groups'],
    text: ({ strategyMode, amount, groups }) =>
      strategyMode === StrategyMode.OneAmount
        ? `${amount}g`
        : groups.map(({ grades, feedWeight }) => `体况${grades.join('~')} ${feedWeight}g`).join('、'),
  },
  {
    name: '饲喂时间',
    fields: ['timers'],
    text: ({ timers }) => timers.map(({ timers: start, timersEnd }) => `${start} - ${timersEnd}`).join('、'),
  },
]

function groupsOf(detail: readonly PrenatalAmount[]): GradeGroup[] {
  return GROUPED_GRADES.flatMap((grades) => {
    const rows = grades.flatMap((grade) => detail.find(({ backFat }) => Number(backFat) === grade) ?? [])
    if (!rows[0]) return []
    const { feedWeight, ratio = '' } = rows[0]
    return {
      grades: rows.map(({ backFat }) => Number(backFat)),
      feedWeight,
      ratio: Number(ratio) ? ratio : '',
    }
  })
}

export function storedRation({ name, strategyMode, detail }: PrenatalTemplate): Ration {
  const rows = Array.isArray(detail) ? detail : []
  return { name, strategyMode, amount: rows[0]?.feedWeight ?? '', groups: groupsOf(rows) }
}

export const draftOf = ({
  timers,
  enable,
  ...template
}: PrenatalTemplate & Pick<PrenatalStrategy, 'timers' | 'enable'>): PrenatalDraft => ({
  ...storedRation(template),
  enable,
  timers: Array.isArray(timers) ? deepCopy(timers) : [],
})

/** Of a template's amounts, the second is the usual one. */
export function templateRation(template: PrenatalTemplate): Ration {
  const [ration, offers] = [storedRation(template), template.detail ?? []]
  return { ...ration, offers, amount: offers[1]?.feedWeight ?? ration.amount }
}

export function detailOf({ strategyMode, amount, groups }: Ration): PrenatalAmount[] {
  if (strategyMode === StrategyMode.OneAmount) return [{ feedWeight: amount }]
  if (strategyMode !== StrategyMode.ByGrade) return []
  return groups.flatMap(({ grades, feedWeight, ratio }) =>
    grades.map((backFat) => ({ backFat, feedWeight, ratio })),
  )
}

export const newTimer = (): PrenatalTimer => ({
  id: '',
  enable: false,
  type: 1,
  feedPercentage: '',
  timers: '',
  timersEnd: '',
})

function groupProblem({ grades, feedWeight, ratio }: GradeGroup): Problem {
  const name = `体况${grades.join('-')}`
  if (!(Number(feedWeight) > 0)) return `请输入${name}的饲喂量`
  if (!hasValue(ratio)) return
  if (Number(ratio) === 0) return `${name}的水料比不能为0`
  return !/^\d(\.\d{1,2})?$/.test(String(ratio)) && `${name}的水料比格式最大为9.99`
}

function timerProblem({ timers, timersEnd, feedPercentage }: PrenatalTimer): Problem {
  if (!timers) return '请设置饲喂开始时间'
  if (!timersEnd) return '请设置饲喂结束时间'
  return !feedPercentage && '请设置饲喂比例'
}

export function prenatalProblem(
  { name, strategyMode, groups }: Ration,
  timers: readonly PrenatalTimer[],
): Problem {
  return (
    (!name && '请选择策略！') ||
    (strategyMode === StrategyMode.ByGrade && groups.map(groupProblem).find(Boolean)) ||
    (!timers.length && '请设置饲喂时间') ||
    timers.map(timerProblem).find(Boolean) ||
    sharesProblem(timers.map(({ feedPercentage }) => feedPercentage))
  )
}
