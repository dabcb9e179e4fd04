import { system } from '@/platform'
import { showToast } from '@/runtime'

/** Puts a text on the clipboard, and toasts how that went. */
export const copyText = (text: string, options?: Parameters<typeof showToast>[1]) =>
  system.copy(text).then(
    () => showToast('复制成功', options),
    () => showToast('复制失败'),
  )
