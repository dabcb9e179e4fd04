// What the workbench's registers (feed reports, bills, cars) do alike.
import type { FarmResult } from '@/network/http/farm-result'
import { submit, useAction, type LoadState } from '@/page-kit'
import { showConfirm, showToast, usePage } from '@/runtime'

export const DONE = '操作成功！'

/** Asks, deletes a row and reloads its list. */
export function useDelete<Row>(list: LoadState, remove: (row: Row) => Promise<FarmResult>) {
  return useAction(async (row: Row) => {
    if (!(await showConfirm('提示', '确定要删除吗？')) || !(await submit(remove(row), '删除中'))) return
    showToast(DONE)
    void list.reload()
  })
}

/** Saves a form and closes it. `send` may decline by giving no call; a `problem` is toasted instead of sending. */
export function useSave(send: () => Promise<FarmResult> | undefined, problem?: () => string | undefined) {
  const page = usePage()
  return useAction(async () => {
    const message = problem?.()
    if (message) return showToast(message)
    const call = send()
    if (!call || !(await submit(call))) return
    showToast(DONE)
    await page.back()
  })
}
