import { lookUp, type CodeTable } from '@/common/code-tables'
import { PigStatus } from '@/common/farm-codes'
import type { BatchEntryForm, EntryForm } from '@/network/http/farm-api/production/entry-leave.types'
import { SOW } from '../sexes'

/** The days of what a sow may have been through. Her state says which of them are asked for, and sent. */
export interface SowDates {
  matedOn: string
  checkedOn: string
  farrowedOn: string
  weanedOn: string
}

const LAST_EVENTS: CodeTable<{ date: keyof SowDates; dateLabel: string }> = {
  [PigStatus.Mated]: { date: 'matedOn', dateLabel: '配种日期' },
  [PigStatus.Nursing]: { date: 'farrowedOn', dateLabel: '分娩日期' },
  [PigStatus.Weaned]: { date: 'weanedOn', dateLabel: '断奶日期' },
}

/** What a sow in this state has been through, and so what has to be known of her. */
export function historyOf({ type, pigStatus = PigStatus.Reserve }: Pick<EntryForm, 'type' | 'pigStatus'>) {
  const status = type === SOW ? pigStatus : PigStatus.Reserve
  return {
    bred: status !== PigStatus.Reserve,
    checked: status > PigStatus.Mated && status < PigStatus.Nursing,
    nursing: status === PigStatus.Nursing,
    ...(lookUp(LAST_EVENTS, status) ?? { date: 'checkedOn', dateLabel: '妊检日期' }),
  }
}

/** The age that every choice of a state fills in. What was filled in so is a number; what was typed is a text, and stays. */
export const dayAgeOf = ({ dayAge, pigStatus }: Pick<EntryForm, 'dayAge' | 'pigStatus'>) =>
  (typeof dayAge === 'string' && dayAge) || (pigStatus === PigStatus.Reserve ? '' : 365)

export const dateProblem = (entry: EntryForm & SowDates) =>
  historyOf(entry).checked && entry.matedOn > entry.checkedOn && '配种日期不能大于妊检日期'

/** The entry as it is sent, without what was filled in for another sex or state. */
export function normalise<Entry extends EntryForm & SowDates>(entry: Entry) {
  const { bred, checked, nursing, date } = historyOf(entry)
  const { matedOn, checkedOn: _checked, farrowedOn: _farrowed, weanedOn: _weaned, ...sent } = entry
  return {
    ...sent,
    ...(!bred && { pigStatus: PigStatus.Reserve, parity: 0 }),
    statusTime: bred ? entry[date] : '',
    // A mated sow's date travels in `statusTime`.
    matingDate: checked ? matedOn : '',
    healthyNumber: nursing ? entry.healthyNumber : undefined,
  }
}

/** The most pigs whose ear numbers can be typed in one batch. */
export const MAX_TYPED = 200

/** One entry a pig: those already typed, then empty ones. A count that is out of bounds changes nothing. */
export function sizedEarNumbers({ num, earNumberList }: Pick<BatchEntryForm, 'num' | 'earNumberList'>) {
  const length = Number(num)
  if (length > MAX_TYPED) return earNumberList
  return Array.from({ length }, (_, index) => earNumberList[index] ?? '')
}

export function earNumberProblem(earNumbers: readonly string[]) {
  if (earNumbers.some((earNumber) => !earNumber.trim())) return '耳号不能为空'
  if (new Set(earNumbers).size < earNumbers.length) return '存在重复耳号'
}
