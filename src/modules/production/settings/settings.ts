// What the parameters and the warning rules have in common.
import { sameId, type Id } from '@/common/values'
import type { Switchable } from '@/network/http/farm-api/production/settings.types'
import type { RepeatableResult } from '@/network/http/farm-result'
import { submit, useAction, whenReadAgain, type LoadState, type PagedListState } from '@/page-kit'
import { showConfirm, showToast } from '@/runtime'

const ON = 1
const OFF = 2

export const isOn = ({ status }: Switchable) => sameId(status, ON)

/** Sends a change to a row, and shows the list as the platform has it afterwards. */
export async function changeRow(list: LoadState, send: () => Promise<RepeatableResult>, done = '更新成功') {
  if (!(await submit(send, ''))) return false
  showToast(done)
  void list.reload()
  return true
}

/**
 * Asks before it switches a row on or off. The switch itself moves only with the reloaded row. The whole row may be
 * sent, so it is read again first: somebody else may have changed it.
 */
export function useSwitching<Row extends Switchable & { id: Id }>(
  list: PagedListState<Row>,
  nameOf: (row: Row) => string,
  send: (row: Row, status: number) => Promise<RepeatableResult>,
) {
  return useAction(async (row: Row) => {
    const [verb, status] = isOn(row) ? ['禁用', OFF] : ['启用', ON]
    if (!(await showConfirm('提示', `确定要${verb} ${nameOf(row)} 吗？`))) return
    const current = () => list.rows.find(({ id }) => sameId(id, row.id))
    if (!(await whenReadAgain(list, () => current()?.status))) return
    await changeRow(list, () => send(current() ?? row, status))
  })
}
