// The steps of signing in, for every journey that passes through them.
import { expect } from '@playwright/test'
import { SIGN_IN_PAGE } from '@/runtime/address'
import { captchas } from '../../sandbox/accounts/captcha'
import { HEIGHT, WIDTH } from '../../sandbox/accounts/captcha-picture'
import { smsCodes } from '../../sandbox/accounts/sms'
import type { App, Sandbox } from '.'

/** Taps the open captcha's words, as the sandbox placed them. */
export async function answerCaptcha(app: App, { world }: Sandbox, { rightly = true } = {}) {
  await expect(app.popup.getByRole('status')).toHaveText(/^请依次点击【.,.,.】$/)
  const picture = app.popup.getByAltText('验证图片')
  await picture.click({ trial: true })
  const { width = 0, height = 0 } = (await picture.boundingBox()) ?? {}
  const solution = [...captchas(world).values()].at(-1)?.solution ?? []
  for (const { x, y } of rightly ? solution : [...solution].reverse())
    await picture.click({ position: { x: (x * width) / WIDTH, y: (y * height) / HEIGHT } })
}

/** Gets a code through the captcha, and types it in. */
export async function enterSmsCode(app: App, sandbox: Sandbox, phone: string) {
  await app.tap('获取验证码')
  await answerCaptcha(app, sandbox)
  await expect(app.button(/^\d+s后重新获取$/)).toBeDisabled()
  await app.field('验证码').fill(smsCodes(sandbox.world).get(phone) ?? '')
}

export const agreement = (app: App) => app.screen.getByRole('checkbox', { name: '我已阅读并同意' })

export async function signInByPassword(app: App, account: string, password: string) {
  await app.expectRoute(SIGN_IN_PAGE)
  await expect(agreement(app)).toBeVisible()
  if (await app.button('账号').isVisible()) await app.tap('账号')
  await app.field('账号').fill(account)
  await app.field('密码').fill(password)
  await agreement(app).check()
  await app.tap('登录')
}

export async function expectSignedOut(app: App) {
  await app.expectRoute(SIGN_IN_PAGE)
  for (const key of ['sessionId', 'kUserInfo', 'LOGIN_STATUS_TOKEN', 'UID'])
    expect(await app.stored(key)).toBeNull()
}
