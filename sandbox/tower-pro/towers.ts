import { FARM } from '../accounts/directory'
import { byId, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { seedTower, type StoredTower } from '../tower/towers'

export interface StoredProTower extends StoredTower {
  /** 1 when a push rod moves the lid. */
  cover: number
}

/** The lidded towers, in display order. Farm 1 has the ids 1101, 1102…, farm 2 1201, 1202… */
export const proTowers = defineState((world): StoredProTower[] =>
  Object.values(FARM).flatMap((farmId) =>
    times(8, (index) => {
      const tower = seedTower(world, farmId, index, 1000 + farmId * 100 + index + 1)
      return { ...tower, name: `东区${tower.name}`, deviceNo: tower.deviceNo.replace('LT', 'LP'), cover: 1 }
    }),
  ),
)

export const proTowersOf = (world: World, farmId: number) =>
  proTowers(world).filter((tower) => tower.farmId === farmId)
export const proTowerById = (world: World, id: unknown) => byId(proTowers(world), id, '料塔不存在')
