import { hasValue, sameId, type Id } from '@/common/values'
import type { FeederTimerRow, SavedTimer } from '@/network/http/farm-api/feeder/feeding.types'
import type { Problem } from '@/page-kit'
import { makeWholeDay } from '../times/time-rules'

export function amountsProblem(feed: string, water: string): Problem {
  if (Number(feed) > 4500) return '饲喂量不能超过4500'
  if (Number(feed) === 0) return '饲喂量不能为0'
  return Number(water) > 65_000 && '用水量不能超过65000'
}

export const newTimer = (pigHouseId: Id): FeederTimerRow => ({
  id: '',
  pigHouseId,
  timers: '',
  feedPercentage: '',
  enable: false,
  type: 0,
})

/** What the last unfinished row lacks. */
export const unfinishedTimer = (rows: readonly FeederTimerRow[]): Problem =>
  rows
    .map(({ timers, feedPercentage }) =>
      timers ? !hasValue(feedPercentage) && '请设置饲喂比例！' : '请设置饲喂时间！',
    )
    .filter(Boolean)
    .at(-1)

export function enabledSharesProblem(rows: readonly FeederTimerRow[]): Problem {
  const shares = rows.filter(({ enable }) => enable).map(({ feedPercentage }) => feedPercentage)
  return shares.length > 0 && !makeWholeDay(shares) && '开启状态下累计饲喂比例不等于100%。请重新设置饲喂比例'
}

/** The rows, and after them those that have been deleted since loading. */
export const submissionOf = (rows: readonly FeederTimerRow[], originDataIds: readonly Id[]): SavedTimer[] => [
  ...rows,
  ...originDataIds
    .filter((id) => !rows.some((row) => sameId(row.id, id)))
    .map((id) => ({ enable: false, id, type: 0 })),
]

/** A house's feeding times while they are edited. */
export interface TimerDraft {
  rows: FeederTimerRow[]
  /** Of the rows that the platform holds. */
  originDataIds: Id[]
  /** After a save without an answer: its new rows, each with the time under which it was sent. */
  unconfirmed?: { row: FeederTimerRow; timers: string }[]
}

/** Takes in what a save without an answer has created and deleted. What was entered stays. */
export function takeInStored(draft: TimerDraft, stored: readonly FeederTimerRow[]) {
  const isKnown = ({ id }: FeederTimerRow) => draft.originDataIds.some((known) => sameId(known, id))
  const ids = stored.filter(isKnown).map(({ id }) => id)
  for (const { row, timers } of draft.unconfirmed ?? []) {
    const created = stored.find((timer) => timer.timers === timers && !isKnown(timer))
    if (!created) continue
    row.id = created.id
    ids.push(created.id)
  }
  draft.originDataIds = ids
  draft.unconfirmed = undefined
}
