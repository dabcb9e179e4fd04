import { browser } from '@/platform'
import { record, setting, simulate } from './phone'

/** With `realBrowser`, the pages that the app visits really open. */
export default function simulateBrowser() {
  const { visit } = browser
  simulate(browser, {
    isWeChat: () => setting('inWeChat', false),
    visit: (url) => (setting('realBrowser', false) ? visit(url) : record('visit', url)),
    offerToApps: async (url) => record('offerToApps', url),
    enableWeChatLaunch: async ({ appId }) => record('enableWeChatLaunch', appId),
  })
}
