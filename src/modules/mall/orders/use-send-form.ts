import { useAction, type Problem } from '@/page-kit'
import { redirectTo, showError, showToast, usePage, withWaiting, type PagePath } from '@/runtime'

interface SendOptions {
  /** What keeps the form from being sent. It is toasted. */
  problem?(): Problem
  send(): Promise<unknown>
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
  waitingText = '保存中',
  doneText,
  leadsTo,
  delay = 0,
}: SendOptions) {
  const page = usePage()
  let isSent = false

  return useAction(async () => {
    if (!isSent) {
      const objection = problem?.()
      if (objection) return showToast(objection)
      isSent = !!(await withWaiting(waitingText, send).catch(showError))
      if (!isSent) return
      showToast(doneText, { icon: 'success' })
      await page.sleep(delay)
    }
    if (page.isTop.value) await (typeof leadsTo === 'function' ? leadsTo() : redirectTo(leadsTo))
  })
}
