import { PigStatus } from '@/common/farm-codes'
import type { BatchEntryForm, EntryForm } from '@/network/http/farm-api/production/entry-leave.types'
import { SOW } from '../sexes'

/** What a sow in this state has been through, and so what has to be known of her. */
export function historyOf({ type, pigStatus = PigStatus.Reserve }: Pick<EntryForm, 'type' | 'pigStatus'>) {
  const status = type === SOW ? pigStatus : PigStatus.Reserve
  return {
    bred: status !== PigStatus.Reserve,
    checked: status > PigStatus.Mated && status < PigStatus.Nursing,
    nursing: status === PigStatus.Nursing,
    dateLabel:
      { [PigStatus.Mated]: '配种日期', [PigStatus.Nursing]: '分娩日期', [PigStatus.Weaned]: '断奶日期' }[
        status
      ] ?? '妊检日期',
  }
}

/** The dates that are asked of a sow in this state, by their labels. */
export function datesOf(entry: Partial<EntryForm>): Record<string, string | undefined> {
  const { bred, checked, dateLabel } = historyOf(entry)
  return { ...(checked && { 配种日期: entry.matingDate }), ...(bred && { [dateLabel]: entry.statusTime }) }
}

/**
 * What every choice of a state fills in. What was filled in so is a number; what was typed is a text, and stays. So do
 * the `dates` of the state before, where the new one asks for them too.
 */
export function statusPresets(entry: Partial<EntryForm>, today: string, dates: ReturnType<typeof datesOf>) {
  const { pigStatus, ...typed } = entry
  const isReserve = pigStatus === PigStatus.Reserve
  const dateOf = (label: string) => (isReserve ? '' : dates[label] || today)
  const numberOr = (text: unknown, preset: number) =>
    (typeof text === 'string' && text) || (isReserve ? '' : preset)
  return {
    dayAge: numberOr(typed.dayAge, 365),
    parity: numberOr(typed.parity, 1),
    matingDate: dateOf('配种日期'),
    statusTime: dateOf(historyOf(entry).dateLabel),
  }
}

export const isParity = (text: string) => /^(?:0|[1-9]\d?|100)?$/.test(text)

export function dateProblem(entry: EntryForm) {
  const { matingDate = '', statusTime = '' } = entry
  return historyOf(entry).checked && matingDate > statusTime && '配种日期不能大于妊检日期'
}

/** The entry as it is sent: what was filled in for another sex or state is emptied. */
export function normalise<Entry extends EntryForm>(entry: Entry): Entry {
  const { bred, checked, nursing } = historyOf(entry)
  const sent: Entry = bred ? { ...entry } : { ...entry, pigStatus: PigStatus.Reserve, parity: 0 }
  if (!bred) sent.statusTime &&= ''
  // A mated sow's date travels in `statusTime`.
  if (!checked) sent.matingDate &&= ''
  if (!nursing) sent.healthyNumber &&= ''
  return sent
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
