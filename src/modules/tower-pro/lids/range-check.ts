import type { FarmRange } from '@/network/http/farm-api/organisation.types'
import { applyPower, permissions, requestLocation } from '@/platform'
import { navigateTo, openPopup, showConfirm, withLoading } from '@/runtime'
import { isUnlimited, isWithin } from './distance'
import TooFarSheet from './TooFarSheet.vue'

async function showTheWay({ longitude, latitude, distance }: FarmRange) {
  if (await openPopup(TooFarSheet))
    await navigateTo('/feed-tower-pro/pages/switch-cover/go-there', { longitude, latitude, distance })
}

interface RangeCheck {
  /** As `whileWatched` gives it: someone who has left is not told why he may not. */
  isWatched(): boolean
  /** First say why the location is wanted. @default true */
  explains?: boolean
}

/** Whether lids may be worked from where the phone is. If not, the user is told why. */
export async function isInRange(
  farm: FarmRange,
  { isWatched, explains = true }: RangeCheck,
): Promise<boolean> {
  if (isUnlimited(farm)) return true
  if (explains && !(await applyPower('switch_cover_location'))) return false
  const phone = await withLoading('定位中', requestLocation).catch(() => undefined)
  if (phone && isWithin(farm, phone)) return true
  const isAllowed = (await permissions.state('location')) === 'granted'
  const problem = isAllowed ? '未能获取位置，请到空旷处重试' : '使用此功能需要开启定位权限'
  if (isWatched()) void (phone ? showTheWay(farm) : showConfirm('提示', problem))
  return false
}
