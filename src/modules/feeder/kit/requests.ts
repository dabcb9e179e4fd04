import type { FarmResult, RepeatableResult } from '@/network/http/farm-result'
import {
  hasFailed,
  submit,
  useSave,
  type PagedListState,
  type Problem,
  type Remote,
  type SaveOptions,
} from '@/page-kit'
import { showNotice, showToast, withLoading } from '@/runtime'

const DONE = '操作成功！'

/** Passes a call's result on, and toasts it if it is a failure. */
export async function toasting<Data>(call: Promise<FarmResult<Data>>) {
  const result = await call
  if (!result.isOk) showToast(result.msg)
  return result
}

/** A read behind the waiting indicator, whose failure is toasted. */
export const readOrToast = <Data>(call: Promise<FarmResult<Data>>) => toasting(withLoading('加载中', call))

/** The `source` of a page that reads so: the waiting indicator stands in for its covers, except for a failure. */
export const failedAndBlank = (source: Remote<unknown>) =>
  hasFailed(source) || source.status === 'content' ? source : undefined

/** Shows a row's new state after a write. A reload since the tap, as after a phone lock, has brought the old one. */
export function showSwitched<Row extends { enable: boolean }>(
  list: PagedListState<Row>,
  row: Row,
  enable: boolean,
) {
  row.enable = enable
  if (list.busy || !list.rows.includes(row)) void list.reload()
}

/** A write that leaves its page open. Toasts how it went, and resolves whether it succeeded. */
export async function applyChange(send: () => Promise<RepeatableResult>): Promise<boolean> {
  const isDone = !!(await submit(send))
  if (isDone) showToast(DONE)
  return isDone
}

/** Whether there is no problem. One that there is shows as a notice. */
export function passes(problem: Problem): boolean {
  if (problem) void showNotice('提示', problem)
  return !problem
}

/** `useSave` as the feeder forms have it: either outcome is a toast, and the page beneath reloads by itself. */
export const useFeederSave = (options: SaveOptions) =>
  useSave({ success: { toast: DONE }, failure: 'toast', event: null, ...options })
