import { settings } from '@/common/settings'

export interface WeChatSignature {
  appId: string
  timestamp: number | string
  nonceStr: string
  signature: string
}

interface WeChatScript {
  config(options: object): void
  ready(listener: () => void): void
  error(listener: (error: unknown) => void): void
}

function loadWeChatScript(): Promise<WeChatScript> {
  return new Promise((resolve, reject) => {
    if (!settings.weChatScriptUrl) return reject(new Error('VITE_WECHAT_SCRIPT_URL is not set'))
    const onload = () => resolve(Reflect.get(window, 'wx'))
    document.head.append(
      Object.assign(document.createElement('script'), {
        src: settings.weChatScriptUrl,
        onload,
        onerror: reject,
      }),
    )
  })
}

let weChatScript: Promise<WeChatScript> | undefined

/** The phone's browser, for when the pages are open in one and not in the installed app. */
export const browser = {
  isWeChat: () => /micromessenger/i.test(navigator.userAgent),

  /** False once another app has taken over. */
  isInFront: () => !document.hidden,

  /** Says where the visitor comes from, which the app's pages otherwise don't. WeChat's payment page insists on it. */
  visit: (url: string) =>
    Object.assign(document.createElement('a'), { href: url, referrerPolicy: 'origin' }).click(),

  /** Gives an app `ms` to take the address over. If none does, the page stays as it is. */
  async offerToApps(url: string, ms: number): Promise<void> {
    const frame = Object.assign(document.createElement('iframe'), { src: url, hidden: true })
    document.body.append(frame)
    await new Promise((resolve) => setTimeout(resolve, ms))
    frame.remove()
  },

  /** Makes WeChat draw `<wx-open-launch-app>`, the only button that may start an app from inside it. */
  async enableWeChatLaunch({ appId, timestamp, nonceStr, signature }: WeChatSignature): Promise<void> {
    const script = await (weChatScript ??= loadWeChatScript())
    const wanted = { jsApiList: ['checkJsApi', 'wx-open-launch-app'], openTagList: ['wx-open-launch-app'] }
    script.config({ debug: false, appId, timestamp, nonceStr, signature, ...wanted })
    await new Promise<void>((resolve, reject) => {
      script.error(reject)
      script.ready(resolve)
    })
  },
}
