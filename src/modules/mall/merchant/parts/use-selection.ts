import { computed, reactive } from 'vue'

export interface Tickable {
  checked?: boolean
}

/** The ticked ones among the rows, and their "全选". */
export function useSelection<Row extends Tickable>(rows: () => Row[]) {
  const ticked = computed(() => rows().filter(({ checked }) => checked))
  const isAll = computed(() => rows().length > 0 && ticked.value.length === rows().length)

  function tickAll(checked: boolean) {
    for (const row of rows()) row.checked = checked
  }

  return reactive({ ticked, isAll, tickAll })
}
