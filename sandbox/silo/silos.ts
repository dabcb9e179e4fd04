// The feed silos of every farm, their raw materials and what has been measured in them.
import type { Silo } from '@/network/http/farm-api/silo/silos.types'
import { FARM } from '../accounts/directory'
import { refuse } from '../core/handlers'
import { byId, cycle, daysAgo, minutesAgo, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import {
  isUnderWay,
  measuredIn,
  seedHistory,
  tonnes,
  type Measurement,
  type StoredFeedType,
  type StoredTower,
} from '../tower/towers'

/**
 * A null slip and a slip of 0 mean different things. flowOf skips a measurement whose slip is
 * null, but reads 0 as "nothing was delivered" and counts the whole fall as feed used.
 */
export interface SiloMeasurement extends Measurement {
  /** The tonnes on its weighbridge slip; null until that is entered. */
  slip: number | null
}

/**
 * History must stay newest first: siloRecord takes entry 0 as the latest measurement, and stockOn
 * stops at the first entry that is not later than the day asked for.
 */
export interface StoredSilo extends Omit<StoredTower, 'houses' | 'capacity' | 'stallsAt'> {
  history: SiloMeasurement[]
  hotModule: number
  /** Entered by hand, while nothing has been measured. */
  enteredWeight?: number
}

/**
 * The order matters. SEEDS points to a material by its place here, and the ids are counted from 51
 * in the same order, so a material inserted in the middle would shift both.
 */
const MATERIALS = { 玉米: 720, 豆粕: 590, 小麦: 770, 麸皮: 330, 大麦: 615.5 }

/**
 * The stored density is a thousand times the figure above, so 720 becomes 720000 while
 * densityString keeps "720". Code that reads density has to scale it back, as seedSilo and
 * siloRecord do.
 */
export const materials = defineState(() =>
  Object.entries(MATERIALS).map(([name, density], index): StoredFeedType => ({
    id: 51 + index,
    name,
    density: density * 1000,
    densityString: String(density),
    updateByName: cycle(['李晓梅', '王建国'], index),
    updateTime: minutesAgo(2000 + 6100 * index),
  })),
)

/** Name, material, fill level in percent, and what is wrong with it. */
const SEEDS: [string, number, number, ('unbound' | 'uncalibrated' | 'offline')?][] = [
  ['玉米1号仓', 0, 72],
  ['玉米2号仓', 0, 14],
  ['豆粕1号仓', 1, 0, 'uncalibrated'],
  ['豆粕2号仓', 1, 46],
  ['小麦1号仓', 2, 88, 'offline'],
  ['备用筒仓', 2, 0, 'unbound'],
  ['小麦2号仓', 2, 57],
  ['麸皮仓', 3, 33],
  ['大麦1号仓', 4, 64],
  ['大麦2号仓', 4, 25],
  ['饲料厂东区进口玉米仓', 0, 93],
]

/**
 * This is a place in the seed list, here 5, and not a silo id. Farms seeded with only four silos
 * do not reach that place.
 */
export const UNBOUND_SILO = SEEDS.findIndex((seed) => seed.includes('unbound'))

/** The newest measurements of every other silo still wait for their slips. */
const AWAITING_SLIPS = 2

/** The silo at that place of a farm's list. Farm 1 has the ids 2101, 2102…, farm 2 2201, 2202… */
export function seedSilo(
  world: World,
  farmId: number,
  index: number,
  id = 2001 + farmId * 100 + index,
): StoredSilo {
  // The condition is undefined for a seed without a fault, which leaves the silo bound and online.
  const [name, kind, level, condition] = cycle(SEEDS, index)
  const material = cycle(materials(world), kind)
  // A level of 0 means no volume and no history, which makes the silo uncalibrated. For the first
  // seed, 420 × 720000 / 1e6 gives 302.4 tonnes when full, and 72 percent of that is about 217.7
  // tonnes in stock.
  const initVolume = level ? cycle([420, 418.5, 260], index) : 0
  const fullWeight = (initVolume * material.density) / 1e6
  // A silo at an odd place gets null slips for its two newest entries. Elsewhere the slip equals
  // the rise, or 0 for a fall, so a change of -3 is later reported as 3 used and nothing added.
  const history = (level ? seedHistory(id, tonnes((fullWeight * level) / 100), fullWeight) : []).map(
    (entry, age) => ({
      ...entry,
      slip: index % 2 && age < AWAITING_SLIPS ? null : Math.max(0, entry.change),
    }),
  )
  // Without history there is no latest entry, and the runs below then describe a silo that has
  // never been calibrated.
  const [latest] = history
  const initDate = minutesAgo(1440 * (80 + index))
  return {
    id,
    farmId,
    name,
    deviceNo: condition === 'unbound' ? '' : `TC${26_000_000 + id}`,
    online: condition !== 'offline' && condition !== 'unbound',
    netMode: cycle([1, 2], index),
    deviceState: 1,
    hotModule: cycle([1, 0, 0], index),
    initVolume,
    warning: 20,
    feedTypeId: material.id,
    taskTimes: ['06:00', '18:00'].map((triggerTime, slot) => ({ id: id * 10 + slot, triggerTime })),
    history,
    runs: latest
      ? {
          Manual: {
            status: 'cancel',
            startupMode: '手动',
            beginTime: latest.time,
            taskNo: `T${id}`,
            remark: '主动取消',
          },
          Init: { status: 'completed', initDate, lastInitId: id, initSuccessId: id, meshId: id },
        }
      : { Manual: { status: null }, Init: { status: 'nothing', isFirstInit: true } },
  }
}

/** In display order. */
export const silos = defineState((world) =>
  Object.values(FARM).flatMap((farmId) =>
    times(farmId === FARM.breeding ? SEEDS.length : 4, (index) => seedSilo(world, farmId, index)),
  ),
)

export const silosOf = (world: World, farmId: number) => silos(world).filter((silo) => silo.farmId === farmId)
export const siloById = (world: World, id: unknown) => byId(silos(world), id, '筒仓不存在')
/**
 * The test for an empty number comes first because an unbound silo stores '' as its device number
 * and would otherwise match an empty request.
 */
export const siloByDevice = (world: World, deviceNo: unknown) =>
  silos(world).find((silo) => deviceNo && silo.deviceNo === deviceNo) ?? refuse('设备不存在')

/**
 * The entries are added up unrounded and only the total goes through tonnes. An empty list sums to
 * 0.
 */
export const sumOf = <Entry>(entries: readonly Entry[], weigh: (entry: Entry) => number) =>
  tonnes(entries.reduce((sum, entry) => sum + weigh(entry), 0))

/** Only the slips tell what went in; what went out is the rest of the change. */
export const flowOf = (measurements: readonly SiloMeasurement[]) => ({
  add: sumOf(measurements, ({ slip }) => slip ?? 0),
  use: sumOf(measurements, ({ slip, change }) => (slip === null ? 0 : Math.max(0, slip - change))),
})

/** The stock at the end of a day. */
export const stockOn = ({ history, enteredWeight = 0 }: StoredSilo, day: string) =>
  history.find(({ time }) => time.slice(0, 10) <= day)?.surplus ?? enteredWeight

/**
 * The order of the tests sets the priority: a missing device hides any run, a calibration hides a
 * measurement, and the volume decides only when nothing is under way.
 */
function tabOf({ deviceNo, runs, initVolume }: StoredSilo): string {
  if (!deviceNo) return 'UnBind'
  if (isUnderWay(runs.Init)) return 'CalibrationIn'
  return isUnderWay(runs.Manual) ? 'MeasureIn' : initVolume ? 'Normal' : 'UnCalibration'
}

/** A silo as the platform reports it. */
export function siloRecord(world: World, silo: StoredSilo) {
  const { id, name, deviceNo, online, netMode, initVolume, warning, hotModule, history } = silo
  const material = materials(world).find((candidate) => candidate.id === silo.feedTypeId)
  // This brings the density back to the scale of MATERIALS. It is 0 when the material is not
  // found, and the next step then yields a volume of 0 instead of dividing by zero.
  const density = (material?.density ?? 0) / 1000
  const residualWeight = stockOn(silo, daysAgo(0))
  // With 217.728 tonnes at density 720 this gives 302.4, which is 72 percent of a volume of 420.
  const residualVolume = density && tonnes((residualWeight / density) * 1000)
  // An uncalibrated silo has a volume of 0 and so reports 0 percent. More stock than the volume
  // holds is capped at 100.
  const residualPercentage = initVolume && Math.min(100, Math.round((100 * residualVolume) / initVolume))
  const { add, use } = flowOf(measuredIn(silo, daysAgo(0)))
  // The field weight is null when nothing has been measured, whereas residualWeight falls back on
  // the weight entered by hand. The low-feed warning needs both a device and a calibrated volume,
  // as the percentage means nothing without them.
  return {
    ...{ id, name, deviceNo, netMode, initVolume, warning, hotModule },
    ...{ density, residualWeight, residualVolume, residualPercentage },
    tab: tabOf(silo),
    network: deviceNo && (online ? '在线' : '离线'),
    init: initVolume ? 1 : 0,
    feedType: material?.name ?? null,
    feedTypeId: material?.id ?? null,
    weight: history[0]?.surplus ?? null,
    feedTab: history[0]?.slip === null && history[0].change > 0 ? '待录磅单' : '',
    lowFeedWarning: !!deviceNo && !!initVolume && residualPercentage < warning,
    todayAdd: add,
    todayUse: use,
    temperature: online ? 14 + (id % 7) : null,
    humidity: online ? 41 + (id % 11) : null,
    hotModuleStatus: hotModule && online ? 'Working' : 'Stopped',
    refreshTime: history[0]?.time ?? silo.runs.Init.initDate ?? null,
  } satisfies Silo
}
