import { shallowReactive } from 'vue'
import type { Id } from '@/common/values'

interface UnfoldedOptions<Row> {
  /** More than one row at a time. */
  many?: boolean
  /** With a key, a row stays unfolded through a reload. */
  keyOf?: (row: Row) => Id
}

/** Which rows of a list are unfolded. */
export function useUnfolded<Row>({ many, keyOf }: UnfoldedOptions<Row> = {}) {
  const keys = shallowReactive(new Set<unknown>())
  const key = (row: Row) => (keyOf ? keyOf(row) : row)
  return {
    has: (row: Row) => keys.has(key(row)),
    clear: () => keys.clear(),
    toggle(row: Row) {
      if (keys.delete(key(row))) return
      if (!many) keys.clear()
      keys.add(key(row))
    },
  }
}
