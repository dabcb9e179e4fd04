import { errorText } from '@/common/values'
import { MallRefusal } from '@/network/http/mall-client'
import { showNotice, showToast, withWaiting } from '@/runtime'

/**
 * Waits for a withdrawal or a transfer, and says whether the mall has confirmed it. When the answer is lost the money
 * may have moved all the same, so the figures are loaded again and the user is warned before he can repeat it.
 */
export async function moveMoney(
  request: Promise<unknown>,
  reloadFigures: () => unknown,
  failureText?: string,
) {
  try {
    await withWaiting('提交中', request)
    return true
  } catch (error) {
    const text = errorText(error, failureText)
    if (error instanceof MallRefusal) showToast(text)
    else {
      reloadFigures()
      await showNotice(text, '未收到处理结果，本次操作可能已经成功。请先核对金额和记录，避免重复提交。')
    }
    return false
  }
}
