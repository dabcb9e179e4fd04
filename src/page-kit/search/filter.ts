import type { MaybeRefOrGetter } from 'vue'
import type { Option } from '@/common/code-tables'
import { hasValue, type Id } from '@/common/values'
import type { PageAndSize, Paging } from '@/network/http/farm-api/types'

export type Filter = Record<string, Id | undefined>

type Options = MaybeRefOrGetter<readonly Option<Id>[]>

/** The props of `DateRange`. Without any, its two days are free of each other. */
export interface DateRangeOptions {
  /** The boxes are called "开始" and "结束" followed by this. @default "日期" */
  word?: string
  /** Stands before that name in an empty box. */
  prompt?: string
  /** What both empty boxes say, in place of their names. */
  placeholder?: string
  /** @default "至" */
  separator?: string
  /** Each day limits the other's calendar. */
  ordered?: boolean
  /** The days last chosen on this page go on limiting, even once the sheet has been reset. */
  keepsLimits?: boolean
  untilToday?: boolean
  /** Shown in place of the end's calendar while there is no start. */
  startFirstText?: string
  /** Chosen days can be taken out again. */
  clearable?: boolean
}

/** What a list's query can be searched by. */
export type SearchKey<Query> = Exclude<keyof Query & string, keyof Paging | keyof PageAndSize>

export type SearchField<Key extends string = string> = {
  label: string
  /** Left out of the request while it is unset, instead of being sent as empty text. */
  omitEmpty?: boolean
  /** Stays as it was left when a tap outside or `opensWith` sets the rest of the draft. */
  kept?: boolean
} & (
  | {
      /** A period up to today, with both its ends or neither. Only for a query with `startTime` and `endTime`. */
      kind: { startTime: 'dates' }[Key & 'startTime']
      /** Lets either end stay empty, and gives the calendars these rules instead. */
      openEnded?: DateRangeOptions
      /** Each calendar stays limited by the day last chosen in the other, even once the sheet has been reset. */
      keepsLimits?: boolean
      /** What its empty boxes say. @default "请选择开始时间" and "请选择结束时间" */
      wording?: Pick<DateRangeOptions, 'word' | 'prompt' | 'placeholder'>
    }
  /** Two ages in days. Only for a query with `dayAgeStart` and `dayAgeEnd`. */
  | { kind: { dayAgeStart: 'dayAges' }[Key & 'dayAgeStart'] }
  | {
      kind: 'text'
      key: Key
      inputmode?: 'numeric'
      maxlength?: number
      placeholder?: string
      mask?: (text: string) => string
    }
  | { kind: 'select'; key: Key; options: Options; placeholder?: string }
  | {
      kind: 'chips'
      key: Key
      options: Options
      /** A tap on the chosen chip clears it. */
      toggle?: boolean
      /** Shows the first four, and the rest behind "更多". */
      folded?: boolean
    }
  /** Drawn by the page, in the sheet's slot. With an empty label it has no heading. */
  | { kind: 'slot'; key: Key }
)

const PAIRS = { dates: ['startTime', 'endTime'], dayAges: ['dayAgeStart', 'dayAgeEnd'] }

export const keysOf = (field: SearchField) => ('key' in field ? [field.key] : PAIRS[field.kind])

/** An empty age counts as 0, so a start needs an end. */
export const agesReversed = ({ dayAgeStart, dayAgeEnd }: Filter) => Number(dayAgeStart) > Number(dayAgeEnd)

export const blank = (fields: readonly SearchField[]): Filter =>
  Object.fromEntries(fields.flatMap(keysOf).map((key) => [key, '']))

/** What a request carries for this draft. */
export function filterOf(fields: readonly SearchField[], draft: Filter): Filter {
  const omitted = fields.filter(({ omitEmpty }) => omitEmpty).flatMap(keysOf)
  return Object.fromEntries(
    Object.entries(draft)
      .map(([key, value]) => [key, typeof value === 'string' ? value.trim() : value] as const)
      .filter(([key, value]) => hasValue(value) || !omitted.includes(key)),
  )
}

export function missingEnd(
  fields: readonly SearchField[],
  { startTime, endTime }: Filter,
): string | undefined {
  if (fields.some((field) => field.kind === 'dates' && field.openEnded)) return
  if (endTime && !startTime) return '请选择开始时间'
  if (startTime && !endTime) return '请选择结束时间'
}
