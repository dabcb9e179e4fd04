import type { MallAnswer } from '@/network/http/mall-client'
import { submit, type Words } from '@/page-kit'
import { showToast } from '@/runtime'

/** `submit` for a button whose success is only toasted. */
export async function write<Answer extends MallAnswer>(
  send: () => Promise<Answer>,
  doneText?: string,
  ...[waitingText = '加载中...', ...deed]: Words<Answer>
) {
  const isDone = !!(await submit(send, ...([waitingText, ...deed] as Words<Answer>)))
  if (isDone) showToast(doneText, { icon: 'success' })
  return isDone
}
