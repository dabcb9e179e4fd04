import { useAction, type Problem } from '@/page-kit'
import { redirectTo, showError, showToast, usePage, withWaiting, type PagePath } from '@/runtime'

interface SendOptions {
  /** What keeps the form from being sent. It is toasted. */
  problem?(): Problem
  send(): Promise<unknown>
  waitingText?: string
  doneText: string
  /** The list that takes the form's place, and how many milliseconds after the answer. */
  leadsTo: PagePath
  delay?: number
}

/** The button of a form that ends on a list. Once the mall has taken the form, it only leads there. */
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
    if (page.isTop.value) await redirectTo(leadsTo)
  })
}
