import type { MaybeRefOrGetter } from 'vue'
import type { Option } from '@/common/code-tables'
import { hasValue, type Id } from '@/common/values'

export type Filter = Record<string, Id | undefined>

type Options = MaybeRefOrGetter<readonly Option<Id>[]>

export type SearchField = {
  label: string
  /** Left out of the request while it is unset, instead of being sent as empty text. */
  omitEmpty?: boolean
  /** Stays as it was left when a tap outside or `opensWith` clears the rest of the draft. */
  kept?: boolean
} & (
  | {
      /** Travels as `startTime` and `endTime`. */
      kind: 'dates'
      /** Each calendar stays limited by the day last chosen in the other, even once the dates are cleared. */
      keepsLimits?: boolean
    }
  | {
      kind: 'text'
      key: string
      inputmode?: 'numeric'
      maxlength?: number
      placeholder?: string
      mask?: (text: string) => string
    }
  | { kind: 'select'; key: string; options: Options; placeholder?: string }
  | {
      kind: 'chips'
      key: string
      options: Options
      /** A tap on the chosen chip clears it. */
      toggle?: boolean
      /** Shows the first four, and the rest behind "更多". */
      folded?: boolean
    }
  /** Drawn by the page, in the sheet's slot. */
  | { kind: 'slot'; key: string }
)

export const keysOf = (field: SearchField) =>
  field.kind === 'dates' ? ['startTime', 'endTime'] : [field.key]

export const blank = (fields: readonly SearchField[]): Filter =>
  Object.fromEntries(fields.flatMap(keysOf).map((key) => [key, '']))

/** What a request carries for this draft. */
export function filterOf(fields: readonly SearchField[], draft: Filter): Filter {
  const omitted = fields.filter(({ omitEmpty }) => omitEmpty).flatMap(keysOf)
  return Object.fromEntries(
    Object.entries(draft).filter(([key, value]) => hasValue(value) || !omitted.includes(key)),
  )
}

/** A range needs both its ends, or neither. */
export function missingEnd({ startTime, endTime }: Filter): string | undefined {
  if (endTime && !startTime) return '请选择开始时间'
  if (startTime && !endTime) return '请选择结束时间'
}
