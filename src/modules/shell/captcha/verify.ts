import type { CaptchaChallenge, CaptchaCheck, CaptchaRequest } from '@/network/http/sign-on-api'
import { openPopup, readToOpen, showToast } from '@/runtime'

export interface CaptchaAnswer {
  isOk: boolean
  /** 0 when the server could not be reached. */
  code: number | string
  msg: string
  data?: CaptchaChallenge | null
}

/** The server that issues and checks a captcha. Its calls never reject. */
export interface CaptchaTransport {
  get(request: CaptchaRequest): Promise<CaptchaAnswer>
  check(answer: CaptchaCheck): Promise<CaptchaAnswer>
}

export type CaptchaType = 'clickWord' | 'blockPuzzle'

/** Opens a captcha over the page. Resolves with its `captchaVerification`, or nothing when the user gives up. */
export async function verify(transport: CaptchaTransport, captchaType: CaptchaType = 'clickWord') {
  const popup = await readToOpen(import('./VerifyPopup.vue')).catch(() => showToast('网络异常'))
  return popup ? openPopup(popup.default, { transport, captchaType }) : undefined
}
