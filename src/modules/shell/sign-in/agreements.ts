import { settings } from '@/common/settings'
import { navigateTo } from '@/runtime'

const open = (url: string) => navigateTo('/pages/webview/webview', { title: 'Halvessa用户隐私协议', url })

export const openUserAgreement = () => open(settings.userAgreementUrl)
export const openPrivacyPolicy = () => open(settings.privacyPolicyUrl)
