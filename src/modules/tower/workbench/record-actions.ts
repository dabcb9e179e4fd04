// What the workbench's registers (feed reports, bills, cars) do alike.
import type { Car } from '@/network/http/farm-api/tower/workbench.types'
import type { RepeatableResult } from '@/network/http/farm-result'
import { submit, useAction, type LoadState } from '@/page-kit'
import { showConfirm, showToast } from '@/runtime'

const DONE = '操作成功！'

/** Asks, deletes a row and reloads its list. */
export function useDelete<Row extends { number: string } | Car>(
  list: LoadState,
  remove: (row: Row) => Promise<RepeatableResult>,
) {
  return useAction(async (row: Row) => {
    const about = 'number' in row ? row.number : row.carCode
    if (!(await showConfirm('提示', '确定要删除吗？', { about }))) return
    if (!(await submit(() => remove(row), '删除中'))) return
    showToast(DONE)
    void list.reload()
  })
}

/** How the registers' forms tell of a save. They send no event: the registers load again on return. */
export const TOASTED = { success: { toast: DONE }, failure: 'toast', event: null } as const
