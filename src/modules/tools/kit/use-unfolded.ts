import { shallowReactive } from 'vue'

/** Which rows of a list are unfolded: one at a time, unless `many`. */
export function useUnfolded<Row>({ many = false } = {}) {
  const rows = shallowReactive(new Set<Row>())
  return {
    has: (row: Row) => rows.has(row),
    clear: () => rows.clear(),
    toggle(row: Row) {
      if (rows.delete(row)) return
      if (!many) rows.clear()
      rows.add(row)
    },
  }
}
