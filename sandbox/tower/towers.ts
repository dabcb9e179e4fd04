// The feed towers of every farm, their feed types and what has been measured in them.
import dayjs from 'dayjs'
import { DATE_TIME } from '@/common/dates'
import type { MeasureInfo, TaskTime } from '@/network/http/farm-api/devices.types'
import type { Tower } from '@/network/http/farm-api/tower/towers.types'
import { FARM } from '../accounts/directory'
import { refuse } from '../core/handlers'
import { byId, cycle, daysAgo, minutesAgo, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { herdOf } from '../production/herd/index'

export interface StoredFeedType {
  id: number
  name: string
  /** g/m³. */
  density: number
  /** kg/m³. */
  densityString: string
  updateByName: string
  updateTime: string
}

/** One finished measurement. Weights are in tonnes. */
export interface Measurement {
  id: number
  time: string
  /** Since the measurement before: above 0 feed was added, below 0 it was used. */
  change: number
  surplus: number
  /** What the weighbridge said, where that was entered. */
  ticket?: number
}

export interface StoredTower {
  id: number
  farmId: number
  name: string
  /** Empty while no device is bound. */
  deviceNo: string
  online: boolean
  netMode: number
  /** As the status frame numbers it: 0 starting, 1 standby, 2 measuring, 3 cleaning. */
  deviceState: number
  capacity: number
  /** m³; 0 until the tower is calibrated. */
  initVolume: number
  warning: number
  feedTypeId: number | null
  houses: { id: number | string; name: string }[]
  taskTimes: TaskTime[]
  /** Newest first. */
  history: Measurement[]
  /** The current or latest run of each mode. */
  runs: { Manual: MeasureInfo; Init: MeasureInfo }
  /** For tests: runs wait at this progress until it is raised. At 0 they wait while starting. */
  stallsAt?: number
}

export const tonnes = (weight: number) => Number(weight.toFixed(2))

const FEEDS = {
  妊娠母猪料: 610,
  哺乳母猪料: 635,
  保育前期料: 580,
  育肥中猪料: 650,
  育肥大猪料: 665,
  后备母猪料: 620,
}

export const feedTypes = defineState(() =>
  Object.entries(FEEDS).map(([name, density], index): StoredFeedType => ({
    id: index + 1,
    name,
    density: density * 1000,
    densityString: String(density),
    updateByName: cycle(['王建国', '李晓梅'], index),
    updateTime: minutesAgo(1440 * (3 + index * 5) + 37 * index),
  })),
)

export const TASK_TIMES = ['06:00', '12:00', '18:00']
const HISTORY_DAYS = 70

/** Works back from today's weight: some is used between any two measurements, and a lorry comes now and then. */
export function seedHistory(towerId: number, weight: number, fullWeight: number): Measurement[] {
  const moments = times(HISTORY_DAYS * 3, (index) =>
    dayjs()
      .startOf('day')
      .subtract(Math.floor(index / 3), 'day')
      .add(18 - (index % 3) * 6, 'hour')
      .add(2 + (towerId % 3), 'minute'),
  ).filter((moment) => moment.isBefore(dayjs()))
  let surplus = weight
  return moments.map((moment, index) => {
    const used = fullWeight * cycle([0.031, 0.042, 0.026, 0.038, 0.047, 0, 0.035], index + towerId)
    const change = tonnes(surplus + used > fullWeight * 0.95 ? fullWeight * 0.72 : -used)
    const measurement = { id: towerId * 1000 - index, time: moment.format(DATE_TIME), change, surplus }
    surplus = tonnes(surplus - change)
    return measurement
  })
}

type Condition = 'unbound' | 'unlinked' | 'uncalibrated' | 'offline'

/** Name, feed type, fill level in percent, and what is wrong with it. */
const SEEDS: [string, number, number, Condition?][] = [
  ['妊娠1号塔', 1, 76],
  ['妊娠2号塔', 1, 12],
  ['分娩1号塔', 2, 54],
  ['分娩2号塔', 2, 0, 'uncalibrated'],
  ['保育1号塔', 3, 91],
  ['保育2号塔', 3, 38, 'offline'],
  ['育肥1号塔', 4, 63, 'unlinked'],
  ['备用料塔', 4, 0, 'unbound'],
  ['育肥2号塔', 4, 47],
  ['育肥3号塔', 5, 28],
  ['育肥4号塔', 5, 82],
  ['后备1号塔', 6, 17],
  ['后备2号塔', 6, 69],
  ['公猪站料塔', 6, 44],
]

export const TRANSFER_TOWER = { id: 'ZZLT', name: '中转料塔' }

/** A house of the kind that the tower is named after, where the farm has one. */
function houseFedBy(world: World, farmId: number, towerName: string, index: number) {
  const { houses } = herdOf({ world, farmId })
  const alike = houses.filter(({ name }) => name.startsWith(towerName.slice(0, 2)))
  return cycle(alike.length ? alike : houses, index) ?? TRANSFER_TOWER
}

/** The tower at that place of a farm's list. Farm 1 has the ids 101, 102…, farm 2 201, 202… */
export function seedTower(world: World, farmId: number, index: number, id = farmId * 100 + index + 1) {
  const [name, feedTypeId, level, condition] = cycle(SEEDS, index)
  const calibrated = condition !== 'uncalibrated' && condition !== 'unbound'
  const initVolume = calibrated ? cycle([24.6, 24.3, 18.2, 30.5], index) : 0
  const density = Number(cycle(feedTypes(world), feedTypeId - 1).densityString)
  const fullWeight = (initVolume * density) / 1000
  const weight = tonnes((fullWeight * Math.max(0, level - (farmId - 1) * 3)) / 100)
  const history = calibrated ? seedHistory(id, weight, fullWeight) : []
  const calibratedAt = minutesAgo(1440 * (HISTORY_DAYS + 5 + index))
  const tower: StoredTower = {
    id,
    farmId,
    name,
    deviceNo: condition === 'unbound' ? '' : `LT${26_000_000 + id}`,
    online: condition !== 'offline' && condition !== 'unbound',
    netMode: cycle([1, 1, 2], index),
    deviceState: 1,
    capacity: cycle([15, 15, 12, 20], index),
    initVolume,
    warning: 20,
    feedTypeId,
    houses: condition === 'unlinked' ? [] : [houseFedBy(world, farmId, name, index)],
    taskTimes: TASK_TIMES.map((triggerTime, slot) => ({ id: id * 10 + slot, triggerTime })),
    history,
    runs: {
      Manual: calibrated
        ? {
            status: 'completed',
            startupMode: '自动',
            beginTime: history[0]?.time,
            taskNo: `T${id}`,
            weight,
            remark: '测量成功',
          }
        : { status: 'nothing' },
      Init: calibrated
        ? {
            status: 'completed',
            initDate: calibratedAt,
            completedTime: calibratedAt,
            lastInitId: id,
            initSuccessId: id,
          }
        : { status: 'nothing', isFirstInit: true },
    },
  }
  return tower
}

/** In display order. */
export const towers = defineState((world) =>
  Object.values(FARM).flatMap((farmId) =>
    times(farmId === FARM.breeding ? SEEDS.length : 12, (index) => seedTower(world, farmId, index)),
  ),
)

export const towersOf = (world: World, farmId: number) =>
  towers(world).filter((tower) => tower.farmId === farmId)
export const towerById = (world: World, id: unknown) => byId(towers(world), id, '料塔不存在')
export const towerByDevice = (world: World, deviceNo: unknown) =>
  towers(world).find((tower) => deviceNo && tower.deviceNo === deviceNo) ?? refuse('设备不存在')

export const isUnderWay = ({ status }: MeasureInfo) => status === 'starting' || status === 'running'

function tabOf({ deviceNo, runs, houses, initVolume }: StoredTower): string {
  if (!deviceNo) return 'UnBind'
  if (isUnderWay(runs.Init)) return 'CalibrationIn'
  if (isUnderWay(runs.Manual)) return 'MeasureIn'
  if (!houses.length) return 'UnAssociation'
  return initVolume ? 'Normal' : 'UnCalibration'
}

/** What was added and used in those measurements. */
export function totalsOf(measurements: readonly Measurement[]) {
  const sum = (sign: number) =>
    tonnes(measurements.reduce((total, { change }) => total + Math.max(0, change * sign), 0))
  return { added: sum(1), used: sum(-1) }
}

/** The measurements of a day ("YYYY-MM-DD") or a month ("YYYY-MM"). */
export const measuredIn = <Entry extends Measurement>({ history }: { history: Entry[] }, period: string) =>
  history.filter(({ time }) => time.startsWith(period))

/** A tower as the platform reports it. */
export function towerRecord(world: World, tower: StoredTower) {
  const { id, name, deviceNo, netMode, capacity, initVolume, warning, feedTypeId, houses, history } = tower
  const feed = feedTypes(world).find((type) => type.id === feedTypeId)
  const density = Number(feed?.densityString ?? 0)
  const residualWeight = history[0]?.surplus ?? 0
  const residualVolume = density ? tonnes((residualWeight * 1000) / density) : 0
  const residualPercentage = initVolume ? Math.min(100, Math.round((residualVolume / initVolume) * 100)) : 0
  const today = totalsOf(measuredIn(tower, minutesAgo(0).slice(0, 10)))
  return {
    id,
    name,
    deviceNo,
    tab: tabOf(tower),
    network: deviceNo && (tower.online ? '在线' : '离线'),
    netMode,
    capacity,
    init: initVolume ? 1 : 0,
    initVolume,
    warning,
    feedType: feed?.name ?? null,
    feedTypeId: feed?.id ?? null,
    density,
    residualWeight,
    residualVolume,
    residualPercentage,
    lowFeedWarning: !!deviceNo && !!initVolume && residualPercentage < warning,
    todayAdd: today.added,
    todayUse: today.used,
    schedule: Object.values(tower.runs).find(isUnderWay)?.schedule ?? 0,
    refreshTime: history[0]?.time ?? tower.runs.Init.initDate ?? null,
    houses: houses.map((house) => house.name).join(','),
    houseIds: houses.map((house) => house.id).join(','),
    dataStatus: 1,
  } satisfies Tower
}

export function linkHouses(world: World, tower: StoredTower, houseIds: unknown) {
  const houses = [TRANSFER_TOWER, ...herdOf({ world, farmId: tower.farmId }).houses]
  const ids = String(houseIds ?? '')
    .split(',')
    .filter(Boolean)
  tower.houses = ids.map((id) => byId<StoredTower['houses'][number]>(houses, id, '栋舍不存在'))
}

export function feedTotalOf(records: ReturnType<typeof towerRecord>[]) {
  const sum = (field: 'residualWeight' | 'residualVolume' | 'initVolume', rows = records) =>
    tonnes(rows.reduce((total, row) => total + row[field], 0))
  const feeds = new Set(records.flatMap(({ feedType }) => feedType ?? []))
  return {
    totalWeight: sum('residualWeight'),
    percentage: ((sum('residualVolume') / (sum('initVolume') || 1)) * 100).toFixed(1),
    feedTypeData: [...feeds].map((feedType) => ({
      feedType,
      residualWeight: sum(
        'residualWeight',
        records.filter((record) => record.feedType === feedType),
      ),
    })),
  }
}

/** What was used on each of the last five days. */
export const usedLately = (tower: StoredTower) =>
  times(5, (index) => daysAgo(4 - index)).map((day) => ({ day, used: totalsOf(measuredIn(tower, day)).used }))
