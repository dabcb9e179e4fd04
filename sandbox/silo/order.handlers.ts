// The display order of every family's devices.
import type { Id } from '@/common/values'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId } from '../core/helpers'
import type { World } from '../core/world'
import { proTowers } from '../tower-pro/towers'
import { towers } from '../tower/towers'
import { partnerSilos } from './partner'
import { silos } from './silos'

/**
 * The keys are path segments, so granary gives /api/granary/simpleList. Each function returns the
 * stored rows of all farms.
 */
const FLEETS: Record<string, (world: World) => { id: number; farmId: number; name: string }[]> = {
  tower: towers,
  towerPro: proTowers,
  granary: silos,
}

/** Only the order within a farm counts, so the named rows simply move to the front. */
function reorder(rows: { id: number }[], { body: ids }: Call<Id[]>) {
  if (!ids.length) refuse('排序列表不能为空')
  // Every id is looked up before the list is touched.
  const named = ids.map((id) => byId(rows, id))
  // Splicing changes the world's own array, which the lists read. Rows 1, 2, 3, 4 with 3, 1 sent
  // become 3, 1, 2, 4.
  rows.splice(0, rows.length, ...named, ...rows.filter((row) => !named.includes(row)))
}

export default defineHandlers(({ farm }) => {
  for (const [key, fleet] of Object.entries(FLEETS)) {
    farm.get(`/api/${key}/simpleList`, ({ world, farmId }) =>
      fleet(world).flatMap((device) =>
        device.farmId === farmId ? { id: device.id, name: device.name } : [],
      ),
    )
    farm.post<Id[]>(`/api/${key}/saveOrderNum`, (call) => reorder(fleet(call.world), call))
  }
  // These rows have tankName and pigFarmId in place of name and farmId, so they can't join FLEETS.
  farm.post<Id[]>('/api/velmar_granary/saveOrderNum', (call) => reorder(partnerSilos(call.world), call))
})
