import type { Part } from '@/common/lay-over'
import { deepCopy, hasValue, sameId, type Id } from '@/common/values'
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

/** What a worker judges by. */
export const TIMER_PARTS: Part<FeederTimerRow>[] = [
  { name: '饲喂时间', fields: ['timers'] },
  { name: '饲喂比例', fields: ['feedPercentage'] },
  { name: '关/开', fields: ['enable'], text: ({ enable }) => (enable ? '开' : '关') },
]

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

/** What the rows say to the user, in one text. Their ids and order are the platform's affair. */
export const timesIn = (rows: readonly FeederTimerRow[]): string =>
  String(rows.map(({ timers, feedPercentage, enable }) => [timers, feedPercentage, enable].join()).sort())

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
  /** Rows that went out without an id and may have been created, each with its time as it was sent. */
  sentAsNew: { row: FeederTimerRow; timers: string }[]
}

export const draftOf = (stored: readonly FeederTimerRow[]): TimerDraft => ({
  rows: deepCopy([...stored]),
  originDataIds: stored.map(({ id }) => id),
  sentAsNew: [],
})

/** Takes in what earlier saves have created and deleted. What was entered stays. */
export function takeInStored(draft: TimerDraft, stored: readonly FeederTimerRow[]) {
  const ids = draft.originDataIds.filter((id) => stored.some((timer) => sameId(timer.id, id)))
  draft.sentAsNew = draft.sentAsNew.filter(({ row, timers }) => {
    const created = stored.find((timer) => timer.timers === timers && !ids.some((id) => sameId(id, timer.id)))
    if (!created) return true
    ids.push(created.id)
    // One that was created twice is deleted with the next save.
    row.id ||= created.id
    return false
  })
  draft.originDataIds = ids
}
