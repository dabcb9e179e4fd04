import { submit } from '@/page-kit'
import { showToast } from '@/runtime'

/** `submit` for a button whose success is only toasted. */
export async function write(send: () => Promise<object>, doneText?: string, waitingText = '加载中...') {
  const isDone = !!(await submit(send, waitingText))
  if (isDone) showToast(doneText, { icon: 'success' })
  return isDone
}
