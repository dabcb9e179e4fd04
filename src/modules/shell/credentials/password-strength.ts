export type Strength = 0 | 1 | 2 | 3

/** From 0 for no password to 3 for a strong one. Nothing for a mixture that no level describes. */
export function ratePassword(password: string): Strength | undefined {
  if (!password) return 0
  if (password.length < 8 || /^([a-z]+|\d+)$/i.test(password)) return 1
  if (/^[!@#$%^&*()_+\-=\]{};':"\\|,.<>/?]+$/.test(password)) return 3

  const mixesSymbols =
    /[!@#$%^&*]/.test(password) && (/\d/.test(password) || /^[a-z!@#$%^&*]+$/i.test(password))
  if (mixesSymbols) return password.length >= 10 ? 3 : 2
  if (/^[a-z\d]+$/i.test(password)) return 2
}
