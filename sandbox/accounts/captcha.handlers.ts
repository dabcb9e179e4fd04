/*
 * Hands out a captcha of the requested type and judges the answer to it, turning a wrong answer
 * into a refusal rather than a plain false.
 */
import type { CaptchaCheck, CaptchaRequest } from '@/network/http/sign-on-api'
import { defineHandlers, refuse } from '../core/handlers'
import { issueCaptcha, solvesCaptcha } from './captcha'

export default defineHandlers(({ signOn }) => {
  signOn.open.post<CaptchaRequest>('/sso/front/safety/get', ({ world, body }) =>
    issueCaptcha(world, body.captchaType),
  )
  signOn.open.post<CaptchaCheck>(
    '/sso/front/safety/check',
    ({ world, body }) => solvesCaptcha(world, body) || refuse('验证失败'),
  )
})
