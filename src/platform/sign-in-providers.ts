import { bridge } from './ability'

interface WeChatIdentity {
  openid: string
  unionid: string
}

/** Whatever else Apple tells of the user is passed on to the sign-on service. */
interface AppleProfile {
  identityToken: string
}

const plugin = bridge<{
  authorizeWeChat(): Promise<WeChatIdentity>
  authorizeApple(): Promise<void>
  getAppleProfile(): Promise<AppleProfile>
}>('HalvessaSignIn')

/** Each rejects when the user cancels. WeChat's error has the `code` -8 when it is not installed. */
export const signInProviders = {
  weChat: async (): Promise<WeChatIdentity> => plugin().authorizeWeChat(),
  apple: async (): Promise<void> => plugin().authorizeApple(),
  appleProfile: async (): Promise<AppleProfile> => plugin().getAppleProfile(),
}
