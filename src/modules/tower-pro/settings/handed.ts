import { hasValue } from '@/common/values'
import type { TowerPro } from '@/network/http/farm-api/tower-pro/towers.types'

/** What the edit page is handed of a tower. */
export function forEditing(tower: TowerPro) {
  const { id, name, warning, feedTypeId, feedType, density, houseIds, houses, transferTowerPro } = tower
  return {
    ...{ id, name, warning, feedTypeId, feedType, houseIds, houses, transferTowerPro },
    density: hasValue(density) ? Number(density) : undefined,
  }
}
