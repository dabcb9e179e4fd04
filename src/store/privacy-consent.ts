import { system } from '@/platform'
import { lastingStorage } from '@/runtime'
import { useUserStore } from './user'

/** Android's stores want this asked at the first start, before the app sends anything. */
export const privacyConsent = {
  /** Whoever is signed in has already agreed. */
  isDue() {
    const { osName, installed } = system.info()
    return (
      osName === 'android' && installed && !useUserStore().isLogin && !lastingStorage.get('privacyConsent')
    )
  },
  give: () => lastingStorage.set('privacyConsent', true),
}
