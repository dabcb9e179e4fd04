import { onPageShow, usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'

interface PromoterOptions {
  /** The `sd` of the page's query unless given. */
  sd?: string
  /** Binds only once the mall has answered whether the user's token is still good. */
  checksToken?: boolean
}

/** Keeps the promoter whose link opened the page, and at every show binds a signed-in user to them. */
export function usePromoter({ sd = usePage().query.sd, checksToken }: PromoterOptions = {}) {
  const mall = useMallStore()
  if (sd) mall.globalData.spread = sd
  onPageShow(async () => {
    if (!checksToken || (await mall.GetTokenIsExist().catch(() => false))) await mall.bindSpreadUser()
  })
}
