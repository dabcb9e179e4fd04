import { computed, reactive, ref, shallowRef } from 'vue'
import type { CaptchaChallenge } from '@/network/http/sign-on-api'
import { useLatest } from '@/page-kit'
import { showToast, storage, useTimers } from '@/runtime'
import { encipher } from './cipher'
import type { CaptchaTransport, CaptchaType } from './verify'

/** Answers are given in the pixels of a picture of this size, however large it is drawn. */
export const REFERENCE = { width: 310, height: 155 }

export const pngAddress = (base64: string | undefined) => `data:image/png;base64,${base64}`

export type Captcha = ReturnType<typeof useCaptcha>

/** A captcha's round with its server: a picture, an answer, and after a wrong one the next picture. */
export function useCaptcha(
  transport: CaptchaTransport,
  captchaType: CaptchaType,
  onPassed: (proof: string) => void,
) {
  const { sleep } = useTimers()
  const nextTurn = useLatest()
  const challenge = shallowRef<CaptchaChallenge>()
  const stage = ref<'loading' | 'unavailable' | 'open' | 'checking' | 'passed' | 'failed'>('loading')
  const refusal = ref('')
  const locked = computed(() => ['checking', 'passed'].includes(stage.value))

  async function refresh() {
    const isCurrent = nextTurn()
    stage.value = 'loading'
    const clientUid = storage.get<string>(captchaType === 'clickWord' ? 'point' : 'slider') ?? ''
    const { isOk, code, msg, data } = await transport.get({ captchaType, clientUid, ts: Date.now() })
    if (!isCurrent()) return
    challenge.value = (isOk && data) || undefined
    stage.value = challenge.value ? 'open' : 'unavailable'
    refusal.value = isOk ? '系统异常' : msg
    if (code === 0) showToast(msg)
  }

  /** `delay` lets the user see the finished answer before it is judged. */
  async function check(answer: object, delay = 0) {
    if (stage.value !== 'open' || !challenge.value) return
    const isCurrent = nextTurn()
    const { token, secretKey } = challenge.value
    const text = JSON.stringify(answer)
    stage.value = 'checking'
    await sleep(delay)

    const { isOk, code, msg } = await send({ text, token, secretKey })
    if (code === 0) {
      stage.value = 'open'
      return showToast(msg)
    }
    stage.value = isOk ? 'passed' : 'failed'
    await sleep(isOk ? 1000 : 700)
    if (!isCurrent()) return
    if (isOk) onPassed(encipher(`${token}---${text}`, secretKey))
    else await refresh()
  }

  async function send({
    text,
    token,
    secretKey,
  }: { text: string } & Pick<CaptchaChallenge, 'token' | 'secretKey'>) {
    try {
      return await transport.check({ captchaType, pointJson: encipher(text, secretKey), token })
    } catch (error) {
      console.warn('The captcha came with a key that AES cannot use', error)
      return { isOk: false, code: 500, msg: '' }
    }
  }

  void refresh()
  return reactive({ challenge, stage, refusal, locked, refresh, check })
}
