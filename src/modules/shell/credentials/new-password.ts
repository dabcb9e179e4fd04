// Apart from the other checks, which the sign-in page loads at the first start.

/** A pasted password may bring one, which nobody sees and nobody would type at the sign-in. */
export const BLANK_AROUND_PASSWORD = '密码首尾不能有空格'

/** An input that cuts it off behind its dots would lock out its owner, who signs in with all of it. */
export const PASSWORD_TOO_LONG = '密码不能超过16位'

/** Only a password that completes an account may be longer. */
export function newPasswordProblem(
  password: string,
  repeated: string,
  { mismatch = '两处密码不一致', anyLength = false } = {},
) {
  if (password.length < 8) return '请输入长度至少8位的密码'
  if (password.length > 16 && !anyLength) return PASSWORD_TOO_LONG
  if (password !== password.trim()) return BLANK_AROUND_PASSWORD
  if (password !== repeated) return mismatch
}
