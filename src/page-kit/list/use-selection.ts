import { computed, shallowReactive } from 'vue'
import type { Id } from '@/common/values'
import { showConfirm, showNotice } from '@/runtime'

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
  /** The keys of what was ticked before "全选". */
  let before: string[] = []

  function set(row: Row, on: boolean) {
    if (on) ticked.set(key(row), row)
    else ticked.delete(key(row))
  }

  return {
    has,
    toggle: (row: Row) => set(row, !has(row)),
    /** There are rows, and each is ticked. */
    isAll: () => isAll.value,
    async toggleAll() {
      const on = !isAll.value
      if (on) before = loaded().filter(has).map(key)
      for (const row of loaded()) {
        // Ticked anew, they count in the list's order.
        set(row, false)
        if (on) set(row, true)
      }
      if (on) return
      const lost = loaded().filter((row) => before.includes(key(row)))
      before = []
      if (await wantsTicksBack(lost.length, loaded().length)) for (const row of lost) set(row, true)
    },
    clear() {
      ticked.clear()
      before = []
    },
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

/**
 * "全选" tapped by mistake, and once more to put that right, leaves nothing of the `count` that were ticked before, out of
 * `all`. Asks whether to bring them back. One or two ticks, or all but one or two, are soon repeated.
 */
export const wantsTicksBack = async (count: number, all: number) =>
  Math.min(count, all - count) > 2 &&
  showConfirm('提示', `是否恢复全选前勾选的${count}项？`, { cancelText: '不恢复', confirmText: '恢复' })
