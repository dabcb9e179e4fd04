import { isHeldBack, showToast } from '@/runtime'

export const PHONE_LENGTH = 11
export const SMS_CODE_LENGTH = 6

export interface PhoneWording {
  empty: string
  wrong: string
}

const USUAL_WORDING: PhoneWording = { empty: '手机号不能为空！', wrong: '输入正确的手机号！' }

export function phoneProblem(phone: string | null | undefined, { empty, wrong } = USUAL_WORDING) {
  if (!phone) return empty
  if (phone.length !== PHONE_LENGTH) return wrong
}

/** Toasts the first of the problems that is one, and tells whether there was none. */
export function passesChecks(...problems: (string | false | undefined)[]): boolean {
  const problem = problems.find(Boolean)
  // A number that its field refuses isn't missing, and the user is told what is wrong with it.
  if (problem && !isHeldBack()) showToast(problem)
  return !problem
}
