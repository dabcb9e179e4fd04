import type { FeedCandidateGroup } from '@/network/http/farm-api/production/fattening.types'

export interface SelectedGroup extends FeedCandidateGroup {
  actualFeedIntake?: string
  /** What the last attempt to save found: no value, or 0. */
  noInput?: boolean
  isZero?: boolean
}

const MAX_INTAKE = 9999.99

const intakeOf = ({ actualFeedIntake }: SelectedGroup) => Number(actualFeedIntake ?? '')

export const holdsZero = (group: SelectedGroup) => !!group.actualFeedIntake && intakeOf(group) === 0

export const isTooLarge = (group: SelectedGroup) => intakeOf(group) > MAX_INTAKE

/** What is said of a value while it is typed. */
export function typingProblem(group: SelectedGroup) {
  if (!group.actualFeedIntake) return '不能为空且必须输入数字'
  if (holdsZero(group)) return '采食量必须大于0'
  if (isTooLarge(group)) return `采食量不能超过${MAX_INTAKE}`
}

/** Added up in hundredths, where 0.1 and 0.7 make 0.80. */
export const totalNum = (groups: readonly SelectedGroup[]) =>
  (groups.reduce((sum, group) => sum + Math.round(intakeOf(group) * 100), 0) / 100).toFixed(2)

/** At least two decimals, and nothing for 0. */
export function numToStr(value?: number | null) {
  if (!value) return
  const [whole, decimals = ''] = String(value).split('.')
  return `${whole}.${decimals.padEnd(2, '0')}`
}
