import { hasValue } from '@/common/values'
import type { Silo } from '@/network/http/farm-api/silo/silos.types'

/** What the edit page is handed of a silo. */
export const forEditing = ({ id, name, warning, feedTypeId, feedType, density }: Silo) => ({
  ...{ id, name, warning, feedTypeId, feedType },
  density: hasValue(density) ? Number(density) : undefined,
})
