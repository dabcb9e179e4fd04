import type { MaybeRefOrGetter } from 'vue'
import type { Option } from '@/common/code-tables'
import { hasValue, type Id } from '@/common/values'

export type Filter = Record<string, Id | undefined>

type Options = MaybeRefOrGetter<readonly Option<Id>[]>

export interface DatesField {
  kind: 'dates'
  /** @default ["startTime", "endTime"] */
  keys?: [start: string, end: string]
  /** Each calendar stays limited by the day last chosen in the other, even once the dates are cleared. */
  keepsLimits?: boolean
}

export type SearchField = {
  label: string
  /** Left out of the request while it is unset, instead of being sent as empty text. */
  omitEmpty?: boolean
  /** Stays as it was left when a tap outside or `opensWith` clears the rest of the draft. */
  kept?: boolean
} & (
  | DatesField
  | {
      kind: 'text'
      key: string
      inputmode?: 'numeric'
      maxlength?: number
      placeholder?: string
      mask?: (text: string) => string
    }
  | { kind: 'select'; key: string; options: Options; placeholder?: string }
  /** With `toggle`, a tap on the chosen chip clears it. */
  | { kind: 'chips'; key: string; options: Options; toggle?: boolean }
  /** The farm's first four houses, and the rest behind "更多". */
  | { kind: 'houses'; key: string; toggle?: boolean }
  /** Drawn by the page, in the sheet's slot. */
  | { kind: 'slot'; key: string }
)

export const EAR_NUMBER_SEARCH: SearchField = { kind: 'text', key: 'earNumber', label: '猪只耳号' }

export const dateKeysOf = ({ keys }: DatesField): [string, string] => keys ?? ['startTime', 'endTime']
export const keysOf = (field: SearchField) => (field.kind === 'dates' ? dateKeysOf(field) : [field.key])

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
export function missingEnd(fields: readonly SearchField[], draft: Filter): string | undefined {
  for (const field of fields) {
    if (field.kind !== 'dates') continue
    const [start, end] = dateKeysOf(field).map((key) => draft[key])
    if (end && !start) return '请选择开始时间'
    if (start && !end) return '请选择结束时间'
  }
}
