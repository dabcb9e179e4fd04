// The farrowing houses' hosts and their slave feeders. Houses, pens and sows are the herd's.
import { sameId, type Id } from '@/common/values'
import type { FeederHost, SlaveFeeder } from '@/network/http/farm-api/feeder/hosts.types'
import { refuse } from '../core/handlers'
import { cycle, minutesAgo, now, times } from '../core/helpers'
import { defineFarmState, type FarmCall } from '../production/farm-state'
import { occupantOf, pensOf } from '../production/herd/houses'
import { herdOf } from '../production/herd/index'
import { HOUSE, STATUS, type Herd, type Pig } from '../production/herd/model'

export const HOST = { starting: 0, standby: 1, running: 2, faulty: 3, upgrading: 4 }
export const WORK = { idle: 0, feeding: 1, clearing: 3 }
const SOURCE = { farm: 1, factory: 2 }

export interface StoredFeeder {
  id: number
  deviceNo: string
  online: boolean
  enable: boolean
  workStatus: number
  calibrationStatus: number
  /** None while it is free. */
  penId?: number
  sowId?: number
  /** Today's, in kg. */
  feed: number
  water: number
  /** In g, as are the next two. */
  residualWeight: number
  singleSheetFeedWeight?: number
  alertFeedAmount?: number
  /** Its sow's day in kg, where that has been corrected. */
  target?: { feed: number; water: number }
  /** A value of the dictionary for its sow's phase. */
  feedStrategy: string
}

export interface StoredHost {
  hostDeviceNo: string
  hostDeviceAlias: string
  pigHouseId?: Id
  deviceSource: number
  status: number
  online: boolean
  enable: boolean
  networkMode: number
  updateTime: string
  feeders: StoredFeeder[]
}

/** A feeder as it leaves the factory. Its number follows from its id. */
export const newFeeder = (id: number): StoredFeeder => ({
  id,
  deviceNo: `26${String(id).padStart(6, '0')}`,
  online: true,
  enable: true,
  workStatus: WORK.idle,
  calibrationStatus: 0,
  feed: 0,
  water: 0,
  residualWeight: 0,
  feedStrategy: '1',
})

/** A host that has just come online, without feeders. Push it onto `hostsOf(call)` to bind it. */
export const newHost = (
  given: Partial<StoredHost> & Pick<StoredHost, 'hostDeviceNo' | 'hostDeviceAlias'>,
): StoredHost => ({
  deviceSource: SOURCE.farm,
  status: HOST.standby,
  online: true,
  enable: true,
  networkMode: 2,
  updateTime: now(),
  feeders: [],
  ...given,
})

export const farrowingHouses = (herd: Herd) => herd.houses.filter(({ type }) => type === HOUSE.farrowing)

/** `pens` are places in the house's list of pens; a gap is a free feeder. */
const SEEDS = [
  {
    name: '分娩一舍主机',
    house: 0,
    pens: [0, 1, 2, 4, undefined, undefined, 5, 6, 7, 8, 9, 10, 11, 12],
    rest: {},
  },
  {
    name: '分娩二舍东侧主机',
    house: 1,
    pens: times(8, (pen) => pen),
    rest: { status: HOST.running, networkMode: 1 },
  },
  {
    name: '分娩二舍西侧主机',
    house: 1,
    pens: times(6, (pen) => pen + 8),
    rest: { online: false, updateTime: minutesAgo(1900) },
  },
]

/** The hosts on the factory's bench, which are in no house: FH26008001 and 8002, with the feeders 26008101 onwards. */
const factoryHosts = () =>
  [HOST.standby, HOST.running].map((status, index) =>
    newHost({
      hostDeviceNo: `FH2600800${index + 1}`,
      hostDeviceAlias: `工厂测试台${index + 1}`,
      deviceSource: SOURCE.factory,
      status,
      feeders: times(5, (place) => newFeeder(8101 + index * 100 + place)),
    }),
  )

/** The farm's hosts. On farm 1 they are FH26000101 to 103, and the first one's feeders 26001101 onwards. */
export const hostsOf = defineFarmState((herd, { farmId }) =>
  SEEDS.flatMap(({ name, house, pens, rest }, hostIndex) => {
    const pigHouseId = farrowingHouses(herd)[house]?.id
    if (!pigHouseId || farmId > 10_000) return []
    const host = newHost({
      hostDeviceNo: `FH26000${farmId}0${hostIndex + 1}`,
      hostDeviceAlias: name,
      pigHouseId,
      ...rest,
    })
    host.feeders = pens.map((place, index) => {
      const penId = place === undefined ? undefined : pensOf(herd, pigHouseId)[place]?.id
      const sowId = penId && occupantOf(herd, penId)?.id
      return {
        ...newFeeder(farmId * 1000 + (hostIndex + 1) * 100 + index + 1),
        online: host.online && index !== 5,
        penId,
        ...(penId && { singleSheetFeedWeight: 32, residualWeight: cycle([120, 0, 340, 85, 610], index) }),
        ...(sowId && {
          sowId,
          alertFeedAmount: 3000,
          feedStrategy: cycle(['1', '2'], index),
          feed: cycle([4.2, 3.6, 1.8, 5.1], index),
          water: cycle([16.5, 14, 9.2, 19.4], index),
        }),
      }
    })
    return [host]
  }).concat(factoryHosts()),
)

export const feedersOf = (call: FarmCall) =>
  hostsOf(call).flatMap(({ deviceSource, feeders }) => (deviceSource === SOURCE.farm ? feeders : []))

export const hostByNo = (call: FarmCall, hostDeviceNo: unknown) =>
  hostsOf(call).find((host) => host.hostDeviceNo === hostDeviceNo) ?? refuse('主机不存在')

export const feederByNo = (call: FarmCall, deviceNo: unknown) =>
  feedersOf(call).find((feeder) => feeder.deviceNo === deviceNo) ?? refuse('饲喂器不存在')

export const sowOf = (call: FarmCall, { sowId }: StoredFeeder) =>
  herdOf(call).pigs.find(({ id }) => id === sowId)

/** 0 before farrowing, 1 after it. */
export const phaseOf = (sow: Pig) => Number(sow.state.pigStatus === STATUS.nursing)

/** The feeders that are bound to the pens of a house. */
export const feedersIn = (call: FarmCall, pigHouseId: unknown) =>
  hostsOf(call)
    .filter((host) => sameId(host.pigHouseId, pigHouseId))
    .flatMap(({ feeders }) => feeders.filter(({ penId }) => penId))

export function hostRecord(call: FarmCall, { online, feeders, updateTime, ...host }: StoredHost): FeederHost {
  const deviceOnlineCount = feeders.filter((feeder) => online && feeder.online).length
  return {
    ...host,
    hostDeviceName: `SN${host.hostDeviceNo.slice(2)}`,
    pigHouseName: herdOf(call).houses.find(({ id }) => sameId(id, host.pigHouseId))?.name,
    onlineStatus: Number(online),
    signalStrength: host.networkMode === 2 ? '强' : '中',
    deviceCount: feeders.length,
    deviceOnlineCount,
    deviceOfflineCount: feeders.length - deviceOnlineCount,
    updateTime: updateTime.replace(' ', 'T'),
  }
}

export function feederRecord(call: FarmCall, feeder: StoredFeeder): SlaveFeeder {
  const { id, deviceNo, enable, workStatus, calibrationStatus, residualWeight, penId } = feeder
  return {
    id,
    deviceNo,
    enable,
    workStatus,
    calibrationStatus,
    residualWeight,
    bind: !!penId,
    columnId: penId ?? null,
    position: herdOf(call).pens.find((pen) => pen.id === penId)?.code ?? '',
    onlineStatus: Number(feeder.online),
    earNumber: sowOf(call, feeder)?.earNumber ?? '',
    todayActualFeed: feeder.feed,
    todayActualWater: feeder.water,
  }
}
