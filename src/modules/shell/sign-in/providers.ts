// Each asks a provider who the user is, and resolves with nothing when it does not say.
import { isRecord } from '@/common/values'
import type { ProviderProfile } from '@/network/http/sign-on-api'
import { signInProviders, system } from '@/platform'
import { showToast } from '@/runtime'

const WECHAT_NOT_INSTALLED = '-8'

export async function weChatProfile(): Promise<ProviderProfile | undefined> {
  try {
    const { openid: openId, unionid: unionId } = await signInProviders.weChat()
    return { openId, unionId, type: system.info().osName === 'ios' ? 'ios_wechat' : 'android_wechat' }
  } catch (error) {
    const missing = isRecord(error) && String(error.code) === WECHAT_NOT_INSTALLED
    showToast(missing ? '调用微信登录失败，请检查手机上是否已安装微信应用' : '登录失败')
  }
}

export async function appleProfile(): Promise<ProviderProfile | undefined> {
  // Nearly always a failure means that the user has closed Apple's sheet, and needs no telling.
  const profile = await signInProviders
    .apple()
    .catch((error) => console.warn('Apple did not sign the user in', error))
  if (!profile) return
  if (profile.identityToken) return { ...profile, unionId: profile.identityToken, type: 'ios' }
  showToast('苹果登录失败，请尝试其他登录方式')
}
