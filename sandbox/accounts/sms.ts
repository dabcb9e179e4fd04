import { randomInt } from 'node:crypto'
import { refuse } from '../core/handlers'
import { defineState, type World } from '../core/world'

/** The last code sent to each phone. */
export const smsCodes = defineState(() => new Map<string, string>())

/** Someone who tries the app receives no message, so the README tells them the code. */
const TRIAL_CODE = '123456'

export function sendSms(world: World, phone: string) {
  if (!/^1\d{10}$/.test(phone)) refuse('手机号格式不正确')
  const code = world.lively ? TRIAL_CODE : String(randomInt(100_000, 1_000_000))
  smsCodes(world).set(phone, code)
  world.log(`SMS code for ${phone}: ${code}`)
}

export function requireSmsCode(world: World, phone: string, code: string | undefined) {
  if (!code || smsCodes(world).get(phone) !== code) refuse('验证码错误或已失效')
}
