/*
 * Loads what the service providers' home page needs and decides where its links lead. The config
 * and the user's data go into the mall store, while the commission summary is returned to the
 * page. The standing stays in here: `openAsProvider` consults it before it opens a page.
 */
import { hasValue, sameId } from '@/common/values'
import { getUserCenterInfo } from '@/network/http/mall-api/account'
import {
  getCommissionSummary,
  getProviderConfig,
  getStanding,
} from '@/network/http/mall-api/service-provider'
import { useAction } from '@/page-kit'
import { navigateTo, onPageShow, readToOpen, showToast, type PagePath, type QueryInput } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { toLogin } from '@/store/session'
import { useMallRemote } from '../../kit'

const StandingType = { BelowThresholds: 0, MayApply: 1 }

export function useProviderCentre() {
  const mall = useMallStore()
  useMallRemote(getProviderConfig, { onData: (config) => (mall.servicesConfigObj = config) })
  const summary = useMallRemote(getCommissionSummary, { immediate: false })
  const user = useMallRemote(getUserCenterInfo, { immediate: false, onData: mall.keepCentreUser })
  const standing = useMallRemote(getStanding, { immediate: false })

  onPageShow(() => {
    if (!mall.isLogin) void toLogin()
    // None of these three loads on creation, so showing the page is what reads them, and each
    // return to it reads them again.
    for (const remote of [summary, user, standing]) void remote.reload()
  })

  const isKnown = () => standing.fresh && hasValue(standing.data?.type)

  /** Opens a page that is for service providers alone. Anyone else is led to what he still has to do. */
  const openAsProvider = useAction(async (url: PagePath, query?: QueryInput) => {
    if (!isKnown()) {
      // The answer may come without a type. A refusal then shows its own message, a good answer
      // the general error text.
      const asked = await readToOpen(standing.reload)
      if (!asked) return
      if (!isKnown()) return showToast(asked.isOk ? '系统错误' : asked.msg)
    }
    const type = standing.data?.type
    // Type 0 takes the standing along as the query, and type 1 goes to the statistics. Every other
    // type counts as a provider and gets the page asked for.
    if (sameId(type, StandingType.BelowThresholds))
      await navigateTo('/mall/pages/users/services/not_achieved', { isServiceProviderInfo: standing.data })
    else if (sameId(type, StandingType.MayApply))
      await navigateTo('/mall/pages/users/services/customer_statistics')
    else await navigateTo(url, query)
  })

  return { summary, openAsProvider }
}
