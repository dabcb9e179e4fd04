import { computed } from 'vue'
import type { Id } from '@/common/values'
import { withChoice } from '@/common/with-choice'
import type { RowField } from '../fields'

export interface RowProps<Kind extends RowField['kind']> {
  field: RowField<Kind>
  values: Record<string, unknown>
}

/** What every row does with its field: read it, label it, and write it along with what depends on it. */
export function useRow(props: { field: RowField; values: Record<string, unknown> }) {
  const value = computed(() => props.values[props.field.key] as Id | undefined)
  const swap = withChoice<Record<string, unknown>>()

  function set(next: Id | null | undefined, name?: string) {
    const { field, values } = props
    const { key, text, clears = [], beneath = [] } = field
    const last = value.value
    const changed = String(next ?? '') !== String(last ?? '')
    values[key] = next
    if (text) values[text] = name
    if (changed) {
      const filledIn = Object.fromEntries(beneath.map((under) => [under, values[under] ?? '']))
      for (const emptied of [...clears, ...beneath]) values[emptied] = ''
      Object.assign(values, swap(last, filledIn, next))
    }
    field.onSet?.(changed, last)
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
