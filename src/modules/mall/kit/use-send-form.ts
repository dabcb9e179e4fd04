import { errorText } from '@/common/values'
import { isMallRefusal } from '@/network/http/mall-client'
import { useAction, type Problem } from '@/page-kit'
import { redirectTo, showError, showToast, usePage, withWaiting, type PagePath } from '@/runtime'
import { warnUnanswered } from './unanswered'

interface SendOptions {
  /** What keeps the form from being sent. It is toasted. */
  problem?(): Problem
  send(): Promise<unknown>
  /** The mall would take the same form twice, as it would a refund of some pieces. So a lost answer brings a warning. */
  addsUp?: boolean
  /** Loads again what the form may have changed all the same. */
  onUnanswered?(): unknown
  waitingText?: string
  doneText?: string
  /** The list that takes the form's place, or another way to go on; and how many milliseconds after the answer. */
  leadsTo: PagePath | (() => Promise<unknown>)
  delay?: number
}

/** The button of a form that is sent once. Once the mall has taken the form, it only leads on. */
export function useSendForm({
  problem,
  send,
  addsUp,
  onUnanswered,
  waitingText = '保存中',
  doneText,
  leadsTo,
  delay = 0,
}: SendOptions) {
  const page = usePage()
  let isSent = false

  async function tellFailure(error: unknown) {
    const isLost = !isMallRefusal(error)
    if (isLost) onUnanswered?.()
    if (isLost && addsUp) await warnUnanswered(errorText(error))
    else showError(error)
  }

  return useAction(async () => {
    if (!isSent) {
      const objection = problem?.()
      if (objection) return showToast(objection)
      isSent = !!(await withWaiting(waitingText, send).catch(tellFailure))
      if (!isSent) return
      showToast(doneText, { icon: 'success' })
      await page.sleep(delay)
    }
    if (page.isTop.value) await (typeof leadsTo === 'function' ? leadsTo() : redirectTo(leadsTo))
  })
}
