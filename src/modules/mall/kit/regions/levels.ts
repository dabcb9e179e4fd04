import type { Id } from '@/common/values'
import { getCityList, type Region } from '@/network/http/mall-api/addresses'

/** The parent of the provinces. */
export const COUNTRY_ID = 1

/** By parent, for as long as the app runs. */
const levels = new Map<string, Region[]>()

export async function regionsUnder(parentId: Id, regionType: number): Promise<Region[]> {
  const regions = levels.get(String(parentId)) ?? (await getCityList({ parentId, regionType })).data ?? []
  if (regions.length) levels.set(String(parentId), regions)
  return regions
}
