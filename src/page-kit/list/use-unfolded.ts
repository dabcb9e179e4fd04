import { shallowReactive } from 'vue'
import { hasValue, isRecord, type Id } from '@/common/values'

interface UnfoldedOptions<Row> {
  /** More than one row at a time. */
  many?: boolean
  /** For rows without an id whose other fields may change. */
  keyOf?: (row: Row) => Id
}

/** A row's id, or all that it holds. */
const nameOf = (row: unknown) => (isRecord(row) && hasValue(row.id) ? String(row.id) : JSON.stringify(row))

/** Which rows of a list are unfolded. They are held by key, so a reload folds none. */
export function useUnfolded<Row>({ many, keyOf = nameOf }: UnfoldedOptions<Row> = {}) {
  const keys = shallowReactive(new Set<Id>())
  return {
    has: (row: Row) => keys.has(keyOf(row)),
    clear: () => keys.clear(),
    toggle(row: Row) {
      const key = keyOf(row)
      if (keys.delete(key)) return
      if (!many) keys.clear()
      keys.add(key)
    },
  }
}
