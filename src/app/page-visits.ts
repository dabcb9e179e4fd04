import { watch } from 'vue'
import { formatDateTime } from '@/common/dates'
import { farmApi } from '@/network/http/farm-api'
import { inBackground } from '@/network/http/in-background'
import { system } from '@/platform'
import { appHidden, appShown } from '@/runtime'
import { topPage } from '@/runtime/page-stack'
import { useUserStore } from '@/store/user'

const CLIENT_TYPES: Record<string, string> = { android: 'Android', ios: 'IOS' }
/** The page that has just opened gets the line and the processor first. */
const REPORT_DELAY_MS = 300

/** Tells the platform how long each titled page was in front. */
export function recordPageVisits() {
  const clientType = CLIENT_TYPES[system.info().osName]
  let visit: { pageName?: string; startTime: string } | undefined

  function begin() {
    visit = { pageName: topPage.value?.route.title, startTime: formatDateTime(Date.now()) }
  }

  /** The visit that has just ended, if it is one to report. */
  function end() {
    const { pageName, startTime } = visit ?? {}
    const endTime = formatDateTime(Date.now())
    visit = undefined
    if (clientType && pageName && startTime && startTime !== endTime && useUserStore().isLogin)
      return { clientType, pageName, startTime, endTime }
  }

  function report(ended: ReturnType<typeof end>) {
    if (ended && useUserStore().isLogin) void inBackground(() => farmApi.pageVisitDurationSave(ended))
  }

  watch(topPage, () => {
    const ended = end()
    if (ended) setTimeout(report, REPORT_DELAY_MS, ended)
    begin()
  })
  appHidden.on(() => report(end()))
  appShown.on(begin)
}
