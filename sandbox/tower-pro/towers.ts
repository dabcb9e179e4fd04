import { FARM } from '../accounts/directory'
import { times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { seedTower } from '../tower/towers'

/** The lidded towers, in display order. Farm 1 has the ids 1101, 1102…, farm 2 1201, 1202… */
const proTowers = defineState((world) =>
  Object.values(FARM).flatMap((farmId) =>
    times(8, (index) => {
      const tower = seedTower(world, farmId, index, 1000 + farmId * 100 + index + 1)
      return { ...tower, name: `东区${tower.name}`, deviceNo: tower.deviceNo.replace('LT', 'LP') }
    }),
  ),
)

export const proTowersOf = (world: World, farmId: number) =>
  proTowers(world).filter((tower) => tower.farmId === farmId)
