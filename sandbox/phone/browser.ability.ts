import { browser } from '@/platform'
import { record, setting, simulate } from './phone'

export default function simulateBrowser() {
  simulate(browser, {
    isWeChat: () => setting('inWeChat', false),
    visit: (url) => record('visit', url),
    offerToApps: async (url) => record('offerToApps', url),
    enableWeChatLaunch: async ({ appId }) => record('enableWeChatLaunch', appId),
  })
}
