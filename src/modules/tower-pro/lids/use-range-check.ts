import type { FarmRange } from '@/network/http/farm-api/organisation.types'
import { applyPower, requestLocation } from '@/platform'
import { navigateTo, onPageHide, onPageShow, openPopup, showConfirm, withLoading } from '@/runtime'
import { isUnlimited, isWithin } from './distance'
import TooFarSheet from './TooFarSheet.vue'

/**
 * Gives the check of whether lids may be worked from where the phone is. It tells the user why not, and says no
 * when he has left the page or locked the phone meanwhile, as he could not stop a lid then.
 * With `explains` it first says why it wants the location.
 */
export function useRangeCheck({ explains = true } = {}) {
  let isWatched = true
  onPageShow(() => (isWatched = true))
  onPageHide(() => (isWatched = false))

  async function showTheWay({ longitude, latitude, distance }: FarmRange) {
    if (await openPopup(TooFarSheet))
      await navigateTo('/feed-tower-pro/pages/switch-cover/go-there', { longitude, latitude, distance })
  }

  return async (farm: FarmRange): Promise<boolean> => {
    if (!isWatched) return false
    if (isUnlimited(farm)) return true
    if (explains && !(await applyPower('switch_cover_location'))) return false
    const phone = await withLoading('定位中', requestLocation).catch(() => undefined)
    if (!isWatched) return false
    if (phone && isWithin(farm, phone)) return true
    void (phone ? showTheWay(farm) : showConfirm('提示', '使用此功能需要开启定位权限'))
    return false
  }
}
