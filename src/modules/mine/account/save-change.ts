import { promiseTimeout } from '@vueuse/core'
import type { SignOnResult } from '@/network/http/sign-on-client'
import { showNotice, showToast, withWaiting } from '@/runtime'

/** Reports how a change to the account went, and resolves whether it was made. */
export async function saveChange(call: Promise<SignOnResult>): Promise<boolean> {
  const { isOk, msg } = await withWaiting('', call)
  if (isOk) showToast('修改成功')
  else void showNotice('提示', msg)
  return isOk
}

/** Not the page's timer: a sign-out that is due must follow even if the user leaves meanwhile. */
export const timeToRead = () => promiseTimeout(1000)
