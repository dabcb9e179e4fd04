import type { Id } from '@/common/values'
import type { MallAnswer } from '@/network/http/mall-client'
import { leaveField, type Problem, submit, titleBeneath, useAction } from '@/page-kit'
import { redirectTo, showToast, usePage, type PagePath } from '@/runtime'

interface SendOptions {
  /** What keeps the form from being sent. It is toasted. */
  problem?(): Problem
  /** A check that tells by itself what is wrong, such as `whenFresh`. It runs after `problem`. */
  ready?(): Promise<boolean>
  send(): Promise<MallAnswer>
  waitingText?: string
  doneText?: string
  /** The list that takes the form's place, or another way to go on; and how many milliseconds after the answer. */
  leadsTo: PagePath | (() => Promise<unknown>)
  delay?: number
  /** Where the user can check whether a form without an answer was taken. @default the page in front */
  checkIn?: string
  /** The record, where a new page can do the same to it: a lost refund is asked about there too. @default this page */
  to?: Id
}

/** The button of a form that is sent once. Once the mall has taken the form, it only leads on. */
export function useSendForm({
  problem,
  ready,
  send,
  waitingText,
  doneText,
  leadsTo,
  delay = 0,
  checkIn,
  to,
}: SendOptions) {
  const page = usePage()
  let isSent = false

  return useAction(async () => {
    if (!isSent) {
      leaveField()
      const objection = problem?.()
      if (objection) return showToast(objection)
      if (ready && !(await ready())) return
      const deed = { what: titleBeneath() ?? '提交', to: to ?? page, checkIn }
      isSent = !!(await submit(send, waitingText, deed))
      if (!isSent) return
      showToast(doneText, { icon: 'success' })
      await page.sleep(delay)
    }
    if (page.isTop.value) await (typeof leadsTo === 'function' ? leadsTo() : redirectTo(leadsTo))
  })
}
