import { promiseTimeout } from '@vueuse/core'
import type { SignOnResult } from '@/network/http/sign-on-client'
import { submitOrNotice, type Deed } from '@/page-kit'
import { showToast } from '@/runtime'

/** Reports how a change to the account went, and resolves whether it was made. */
export async function saveChange(send: () => Promise<SignOnResult>, deed: Deed): Promise<boolean> {
  const isSaved = !!(await submitOrNotice(send, '', deed))
  if (isSaved) showToast('修改成功')
  return isSaved
}

/** Not the page's timer: a sign-out that is due must follow even if the user leaves meanwhile. */
export const timeToRead = () => promiseTimeout(1000)
