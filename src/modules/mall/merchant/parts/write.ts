import { showError, showToast, withWaiting } from '@/runtime'

/** Waits for a change to be made and toasts how it went. */
export async function write(call: Promise<unknown>, doneText?: string): Promise<boolean> {
  const isDone = !!(await withWaiting('保存中', call).catch(showError))
  if (isDone) showToast(doneText, { icon: 'success' })
  return isDone
}
