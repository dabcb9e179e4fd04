import type { WifiNetwork } from '@/platform'

/** Each name once, from the last reported to the first. The network that the phone is on ends the list. */
export function networkNames(networks: readonly WifiNetwork[], connected?: string): string[] {
  const others = networks.map(({ SSID }) => SSID).filter((name) => name !== connected)
  return [...new Set([...others.reverse(), connected ?? ''])].filter(Boolean)
}

export function passwordProblem(password: string): string | undefined {
  if (!password) return '请输入WIFI密码'
  if (password.length < 8) return 'WIFI密码长度不能小于8位'
  if (password.includes(' ')) return 'WIFI密码不允许有空格'
}
