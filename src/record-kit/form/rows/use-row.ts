import { computed } from 'vue'
import type { Id } from '@/common/values'
import type { RowField } from '../fields'

export interface RowProps<Kind extends RowField['kind']> {
  field: RowField<Kind>
  values: Record<string, unknown>
}

/** Counts the changes in all rows: what was emptied in one record may have been given to another meanwhile, as a pen. */
let changes = 0

/** What every row does with its field: read it, label it, and write it along with what depends on it. */
export function useRow(props: { field: RowField; values: Record<string, unknown> }) {
  const value = computed(() => props.values[props.field.key] as Id | undefined)
  /** The record before and after the last change. Whoever takes that straight back finds again what it had emptied. */
  let last = { before: {} as Record<string, unknown>, after: '', changes }

  function set(next: Id | null | undefined, name?: string) {
    const { field, values } = props
    const { key, text, clears } = field
    const isNow = (id: unknown) => String(id ?? '') === String(next ?? '')
    const changed = !isNow(value.value)
    const before = { ...values }
    values[key] = next
    if (text) values[text] = name
    if (changed) changes++
    if (changed && clears) {
      const isNext = last.changes === changes - 1
      const isBack = isNext && isNow(last.before[key]) && last.after === JSON.stringify(before)
      for (const emptied of clears) values[emptied] = (isBack ? last.before[emptied] : undefined) ?? ''
      last = { before, after: JSON.stringify(values), changes }
    }
    field.onSet?.(changed)
  }

  return {
    value,
    set,
    /** The name of what is chosen. */
    text: computed(() => props.values[props.field.text ?? props.field.key] as Id | undefined),
    /** The props of its form item. */
    item: computed(() => {
      const { key, label, required, star = !!required } = props.field
      return { prop: key, label, required: star }
    }),
  }
}
