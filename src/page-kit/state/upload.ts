import { until } from '@vueuse/core'
import { UNSENDABLE, type FarmResult } from '@/network/http/farm-result'
import { watchForSignOut } from '@/network/session'
import { currentPages, keepAwake, showConfirm, showToast, withWaiting } from '@/runtime'

type Page = ReturnType<typeof currentPages>[number]

/** Waits for the page to be in front, where alone something may be asked. Resolves whether it is, and not closed. */
async function isBackInFront(page: Page): Promise<boolean> {
  const isInFront = () => currentPages().at(-1) === page
  await until(() => isInFront() || !currentPages().includes(page)).toBe(true)
  return isInFront()
}

/**
 * Uploads photos and videos one after another. What is taken in the app is kept nowhere else, and may not be there to be
 * taken again. So after a failure the user is asked whether to send it once more, until it is stored or he gives it up.
 * The waiting text is `null` on a page that shows by itself that it waits.
 */
export async function uploadOrAsk<Item, Stored>(
  chosen: readonly Item[],
  upload: (item: Item) => Promise<FarmResult<Stored[]>>,
  onStored: (stored: Stored[]) => void,
  waitingText: string | null = '上传中',
): Promise<void> {
  const page = currentPages().at(-1)!
  const hasSignedOut = watchForSignOut('farm')
  let reason = ''

  /** Gives those that have not arrived. */
  async function send(items: readonly Item[]): Promise<Item[]> {
    const failed: Item[] = []
    for (const [index, item] of items.entries()) {
      const { isOk, msg, data, refusal } = await upload(item)
      if (isOk && data?.length) onStored(data)
      else if (refusal === UNSENDABLE) showToast(msg)
      else {
        failed.push(item)
        reason = isOk ? '系统异常' : msg
        // Without an answer, the others would only keep the user waiting.
        if (!refusal) return [...failed, ...items.slice(index + 1)]
      }
    }
    return failed
  }

  let left = chosen
  const sendLeft = () => send(left)
  /** The waiting indicator would keep the phone awake by itself. The question lets it lock. */
  async function sendUnseen() {
    const sleepAgain = keepAwake()
    return sendLeft().finally(sleepAgain)
  }
  do {
    left = await (waitingText === null ? sendUnseen() : withWaiting(waitingText, sendLeft))
    if (!left.length || hasSignedOut() || !(await isBackInFront(page))) return
  } while (
    await showConfirm('上传失败', reason, { cancelText: '放弃', confirmText: '重新上传', cancelLoses: true })
  )
}
