import { showToast } from '@/runtime'

export const PHONE_LENGTH = 11
export const SMS_CODE_LENGTH = 6
const SHORTEST_PASSWORD = 8

/** A pasted password may bring one, which nobody sees and nobody would type at the sign-in. */
export const BLANK_AROUND_PASSWORD = '密码首尾不能有空格'

export interface PhoneWording {
  empty: string
  wrong: string
}

const USUAL_WORDING: PhoneWording = { empty: '手机号不能为空！', wrong: '输入正确的手机号！' }

export function phoneProblem(phone: string | null | undefined, { empty, wrong } = USUAL_WORDING) {
  if (!phone) return empty
  if (phone.length !== PHONE_LENGTH) return wrong
}

export function newPasswordProblem(password: string, repeated: string, mismatch = '两处密码不一致') {
  if (password.length < SHORTEST_PASSWORD) return '请输入长度至少8位的密码'
  if (password !== password.trim()) return BLANK_AROUND_PASSWORD
  if (password !== repeated) return mismatch
}

/** Toasts the first of the problems that is one, and tells whether there was none. */
export function passesChecks(...problems: (string | false | undefined)[]): boolean {
  const problem = problems.find(Boolean)
  if (problem) showToast(problem)
  return !problem
}
