import { bridge, requirePhoneShell } from './ability'
import { answerOf } from './visit-app'

interface WeChatIdentity {
  openid: string
  unionid: string
}

/** Whatever else Apple tells of the user is passed on to the sign-on service. */
interface AppleProfile {
  identityToken: string
  /** Apple's lasting id for the user. */
  openId?: string
}

/** After the user's return, a server still has to exchange what WeChat has answered. */
const EXCHANGE_MS = 20_000

const plugin = bridge<{
  authorizeWeChat(): Promise<WeChatIdentity>
}>('HalvessaSignIn')

/** Each rejects when the user cancels. WeChat's error has the `code` -8 when it is not installed. */
export const signInProviders = {
  weChat: async (): Promise<WeChatIdentity> =>
    answerOf(plugin().authorizeWeChat(), EXCHANGE_MS, new Error('微信未返回授权结果')),

  async apple(): Promise<AppleProfile> {
    requirePhoneShell()
    const { SignInWithApple } = await import('@capacitor-community/apple-sign-in')
    // The client and the redirect concern only Apple's sign-in for web sites.
    const { response } = await SignInWithApple.authorize({
      clientId: '',
      redirectURI: '',
      scopes: 'email name',
    })
    return { ...response, openId: response.user ?? undefined }
  },
}
