import { watch } from 'vue'
import { formatDateTime } from '@/common/dates'
import { farmApi } from '@/network/http/farm-api'
import { system } from '@/platform'
import { appHidden, appShown } from '@/runtime'
import { topPage } from '@/runtime/page-stack'
import { useUserStore } from '@/store/user'

const CLIENT_TYPES: Record<string, string> = { android: 'Android', ios: 'IOS' }

/** Tells the platform how long each titled page was in front. */
export function recordPageVisits() {
  const clientType = CLIENT_TYPES[system.info().osName]
  let visit: { pageName?: string; startTime: string } | undefined

  function begin() {
    visit = { pageName: topPage.value?.route.title, startTime: formatDateTime(Date.now()) }
  }

  function end() {
    const endTime = formatDateTime(Date.now())
    if (clientType && visit?.pageName && visit.startTime !== endTime && useUserStore().isLogin)
      void farmApi.pageVisitDurationSave({ clientType, ...visit, endTime })
    visit = undefined
  }

  // Once the new page has sent its own requests.
  watch(
    topPage,
    () => {
      end()
      begin()
    },
    { flush: 'post' },
  )
  appHidden.on(end)
  appShown.on(begin)
}
