import type { Region } from '@/network/http/mall-api/addresses'
import { openPopup } from '@/runtime'
import AreaWindow from './AreaWindow.vue'

/**
 * Lets the user choose a region level by level, starting from the `address` chosen before. Resolves with the
 * regions from the province down. `cityShow` ends the choice at the city (1), the district (2) or the street (3).
 */
export const pickRegion = (address: readonly Region[] = [], cityShow = 3) =>
  openPopup<Region[]>(AreaWindow, { address, cityShow })

export const regionText = (regions: readonly Region[]) =>
  regions.map(({ regionName }) => regionName).join('/')
