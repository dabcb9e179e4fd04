// The lidded towers of every farm.
import type { LidOperation } from '@/network/http/farm-api/tower-pro/towers.types'
import type { MeasureInfo } from '@/network/http/farm-api/devices.types'
import { FARM } from '../accounts/directory'
import { refuse } from '../core/handlers'
import { byId, cycle, minutesAgo, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { isUnderWay, seedTower, towerRecord, TRANSFER_TOWER, type StoredTower } from '../tower/towers'

/** In the order in which status frames number them. */
export const LID_STATES = ['CLOSING', 'OPENING', 'StopAndOpen', 'CLOSE', 'OPEN', 'STOP', 'Error'] as const
export type LidState = (typeof LID_STATES)[number]

export const BEFORE_OPENING = '开盖前测量'
export const AFTER_CLOSING = '关盖后测量'

export interface StoredProTower extends StoredTower {
  /** 1 when a push rod moves the lid. */
  cover: number
  /** @default "CLOSE" */
  lid?: LidState
  /** The latest measurement before opening or after closing. */
  lidRun?: MeasureInfo
  /** Newest first. */
  operations?: LidOperation[]
  /** kg/m³, as it was saved. Without one the feed type's holds. */
  density?: number
  transferIds?: number[]
  /** For tests: the radar and the lid take their next step only at `advance`. */
  stepwise?: boolean
}

const seedOperations = (index: number) =>
  times(26, (row): LidOperation => {
    const failed = row % 9 === 5
    return {
      createTime: minutesAgo(900 + index * 37 + Math.floor(row / 2) * 4320 + (row % 2) * 45),
      operate: row === 6 ? 2 : row % 2,
      success: failed ? 0 : 1,
      remark: failed ? '料塔推杆异常' : null,
    }
  })

/** Name, feed type and density of the transfer towers. */
const TRANSFERS: [string, number | null, number][] = [
  ['中转1号塔', 1, 500],
  ['中转2号塔', 1, 501],
  ['中转3号塔', 4, 650],
  ['中转备用塔', null, 0],
]

function seedProTower(world: World, farmId: number, index: number): StoredProTower {
  const tower = seedTower(world, farmId, index, 1000 + farmId * 100 + index + 1)
  const [name, feedTypeId, density] = cycle(TRANSFERS, index)
  if (tower.initVolume) tower.runs.Init.meshId = tower.id
  return {
    ...tower,
    name: `东区${tower.name}`,
    deviceNo: tower.deviceNo.replace('LT', 'LP'),
    cover: 1,
    lid: index === 4 ? 'OPEN' : 'CLOSE',
    operations: tower.deviceNo ? seedOperations(index) : [],
    ...(index >= 8 && { name, feedTypeId, density, houses: [TRANSFER_TOWER], cover: 0, operations: [] }),
  }
}

/** In display order. Farm 1 has the ids 1101, 1102…, farm 2 1201, 1202… */
export const proTowers = defineState((world) =>
  Object.values(FARM).flatMap((farmId) =>
    times(farmId === FARM.breeding ? 8 + TRANSFERS.length : 8, (index) => seedProTower(world, farmId, index)),
  ),
)

export const proTowersOf = (world: World, farmId: number) =>
  proTowers(world).filter((tower) => tower.farmId === farmId)
export const proTowerById = (world: World, id: unknown) => byId(proTowers(world), id, '料塔不存在')
export const proTowerByDevice = (world: World, deviceNo: unknown) =>
  proTowers(world).find((tower) => deviceNo && tower.deviceNo === deviceNo) ?? refuse('设备不存在')

export const lidOf = ({ lid = 'CLOSE' }: StoredProTower) => lid

/** A lidded tower as the platform reports it. */
export function proTowerRecord(world: World, tower: StoredProTower) {
  const record = towerRecord(world, tower)
  const { cover, lidRun = {}, density = record.density } = tower
  const lidTab = lidRun.startupMode === BEFORE_OPENING ? 'AddBefore' : 'AddAfter'
  return {
    ...record,
    cover,
    density,
    coverStatus: lidOf(tower),
    tab: isUnderWay(lidRun) ? lidTab : record.tab,
  }
}
