import { computed, shallowReactive } from 'vue'
import type { Id } from '@/common/values'
import { showNotice } from '@/runtime'

export type Selection<Row> = ReturnType<typeof useSelection<Row>>

/**
 * The ticks of a list, beginning with `given`. They are held by key, so they outlive a reload and a search until
 * `clear` is called. A button acts on `rows()`, which are those that the user can find in the list; a picker answers
 * with all of `picked()`.
 */
export function useSelection<Row>(
  loaded: () => readonly Row[],
  keyOf: (row: Row) => Id,
  given: readonly Row[] = [],
) {
  const key = (row: Row) => String(keyOf(row))
  const entriesOf = (rows: readonly Row[]) => rows.map((row) => [key(row), row] as const)
  const ticked = shallowReactive(new Map(entriesOf(given)))
  const has = (row: Row) => ticked.has(key(row))
  const isAll = computed(() => loaded().length > 0 && loaded().every(has))
  const newest = computed(() => new Map(entriesOf(loaded())))

  function set(row: Row, on: boolean) {
    if (on) ticked.set(key(row), row)
    else ticked.delete(key(row))
  }

  return {
    has,
    toggle: (row: Row) => set(row, !has(row)),
    /** There are rows, and each is ticked. */
    isAll: () => isAll.value,
    toggleAll() {
      const on = !isAll.value
      for (const row of loaded()) {
        // Ticked anew, they count in the list's order.
        set(row, false)
        if (on) set(row, true)
      }
    },
    clear: () => ticked.clear(),
    ids: () => [...ticked.keys()],
    /** The ticked among the loaded rows, in the list's order. */
    rows: () => loaded().filter(has),
    /** Whether a loaded row is ticked. If none is, the user gets the `notice`. */
    insist(notice: string) {
      const isAny = loaded().some(has)
      if (!isAny) void showNotice('提示', notice)
      return isAny
    },
    /** All that is ticked, loaded or not, in the order of ticking. */
    picked: () => [...ticked].map(([id, row]) => newest.value.get(id) ?? row),
  }
}
