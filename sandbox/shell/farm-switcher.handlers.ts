/*
 * Answers the farm switcher with pairs of farm id and name: the farms lately worked in, and the
 * account's own farms narrowed by name. Both lists go from ids to entries by the same lookup,
 * which keeps the order of the ids.
 */
import type { FarmEntry } from '@/network/http/farm-api/shell/menus'
import { directory } from '../accounts/directory'
import { defineHandlers } from '../core/handlers'
import { contains } from '../core/helpers'
import type { World } from '../core/world'
import { recentFarmIds, setRecentFarms } from './recent-farms'

/**
 * An id that the directory doesn't hold gives no entry instead of an error.
 */
const entriesOf = (world: World, farmIds: number[]): FarmEntry[] =>
  farmIds.flatMap((farmId) =>
    directory(world).farms.flatMap(({ id, name }) => (id === farmId ? { farmId, farmName: name } : [])),
  )

export default defineHandlers(({ farm }) => {
  farm.get('/api/user/commonUseFarms', ({ world, account }) =>
    entriesOf(world, recentFarmIds(world, account)),
  )
  // Storing an empty list differs from storing none: recentFarmIds falls back on the first two
  // farms only when nothing is stored.
  farm.post('/api/user/cleanCommonUseFarms', ({ world, account }) => setRecentFarms(world, account, []))
  farm.get('/api/user/companyAndFarms', ({ world, account, query }) =>
    entriesOf(world, account.farmIds).filter(({ farmName }) => contains(farmName, query.farmName)),
  )
})
