// The partner firm's silos, as the platform relays them.
import type { NewSiloRecord } from '@/network/http/farm-api/silo/silos.types'
import { FARM } from '../accounts/directory'
import { minutesAgo, now } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { tonnes } from '../tower/towers'

/**
 * All partner silos share this capacity and the height below, so a level in percent is enough to
 * work out volume, weight and heights.
 */
export const CAPACITY = 680
const HEIGHT = 18

const SEEDS = [
  {
    tankName: '原粮1号仓',
    productName: '玉米',
    unitWeight: 720,
    materialColor: '#f2b632',
    level: 68.4,
    deviceStatus: ['运行', '异常'],
  },
  {
    tankName: '原粮2号仓',
    productName: '豆粕',
    unitWeight: 590,
    materialColor: '#c58b4a',
    level: 35.25,
    deviceStatus: ['运行'],
  },
  {
    tankName: '原粮3号仓',
    productName: '小麦',
    unitWeight: 770,
    materialColor: '#d9b36c',
    level: 91,
    deviceStatus: ['运行', '运行', '离线'],
  },
  { tankName: '周转仓', productName: '', unitWeight: 0, materialColor: '', level: 0, deviceStatus: [] },
]

/** In display order. */
export const partnerSilos = defineState(() =>
  SEEDS.map((seed, index) => ({
    ...seed,
    id: index + 1,
    tankId: `TK80${index + 1}`,
    pigFarmId: FARM.breeding,
    updateTimeStr: minutesAgo(12 + index * 7),
  })),
)

type PartnerSilo = ReturnType<typeof partnerSilos>[number]

/**
 * The array is new but the silos in it are the stored ones, so a change to one lasts.
 */
export const partnerSilosOf = (world: World, farmId: number) =>
  partnerSilos(world).filter(({ pigFarmId }) => pigFarmId === farmId)

/**
 * At 35.25 percent and a unit weight of 590, the volume is 239.7 and the weight 141.423 tonnes.
 * The division by 1000 turns kilograms into tonnes.
 */
export function stockAt(level: number, unitWeight: number) {
  const volume = tonnes((CAPACITY * level) / 100)
  return { volume, weight: tonnes((volume * unitWeight) / 1000) }
}

/**
 * The level is taken out of the spread because the record carries it as capacityPercent.
 */
export function partnerRecord(world: World, { level, ...silo }: PartnerSilo) {
  // At level 50 the average is 9, the highest 9.72 and the lowest 8.1. An empty silo has null
  // heights, not zeros.
  const height = (share: number) => (level ? (HEIGHT * level * share) / 100 : null)
  return {
    ...silo,
    ...stockAt(level, silo.unitWeight),
    capacityPercent: level,
    materialHighest: height(1.08),
    materialLowest: height(0.9),
    materialAverage: height(1),
    h5Address: level ? `${world.origin}/files/Three?tankId=${silo.tankId}` : '',
  } satisfies NewSiloRecord
}

/** The partner's system has measured a new level, in percent. */
export function reportLevel(world: World, silo: PartnerSilo, level: number) {
  // The silo is changed before the message is built, so the record sent has the new level and
  // time.
  Object.assign(silo, { level, updateTimeStr: now() })
  world.publish(`/velmar/granary/${silo.pigFarmId}_${silo.tankId}/refresh`, partnerRecord(world, silo))
}
