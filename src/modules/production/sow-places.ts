import { PresenceStatus } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { rowsOf, useRemote, whenReadAgain } from '@/page-kit'

type Placed = Pick<PigBreeding, 'pigHouseId' | 'pigHouseColumnsId' | 'pigHouseType'> & { pigBreedingId: Id }

/**
 * A batch form's last step before it asks and sends: each row takes over where its sow stands by now. `query` finds the
 * sows. Resolves whether they could be read.
 */
export function useSowPlaces(batch: { rows: Placed[] }, query: object): () => Promise<boolean> {
  const sows = useRemote(
    () =>
      farmApi.getPigBreedingList({
        ...query,
        presenceStatus: PresenceStatus.OnFarm,
        earNumber: '',
        page: 1,
        size: 9999,
      }),
    { immediate: false },
  )
  return async () => {
    if (!(await whenReadAgain(sows))) return false
    for (const row of batch.rows) {
      const sow = rowsOf(sows.data).find(({ id }) => sameId(id, row.pigBreedingId))
      if (!sow) continue
      const { pigHouseId, pigHouseColumnsId, pigHouseType } = sow
      Object.assign(row, { pigHouseId, pigHouseColumnsId, pigHouseType })
    }
    return true
  }
}
