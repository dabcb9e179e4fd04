import { computed } from 'vue'
import type { Id } from '@/common/values'
import type { RowField } from '../fields'

export interface RowProps<Kind extends RowField['kind']> {
  field: RowField<Kind>
  values: Record<string, unknown>
}

/** What every row does with its field: read it, label it, and write it along with what depends on it. */
export function useRow(props: { field: RowField; values: Record<string, unknown> }) {
  const value = computed(() => props.values[props.field.key] as Id | undefined)

  function set(next: Id | null | undefined, name?: string) {
    const { field, values } = props
    const changed = String(next ?? '') !== String(value.value ?? '')
    values[field.key] = next
    if (field.text) values[field.text] = name
    if (changed) for (const key of field.clears ?? []) values[key] = ''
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
