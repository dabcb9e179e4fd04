// Feeding the farrowing houses by hand and by the clock.
import { sameId } from '@/common/values'
import type * as Api from '@/network/http/farm-api/feeder/feeding.types'
import { defineHandlers } from '../core/handlers'
import { byId, contains, minutesAgo, now, pageOfList, removeById, times } from '../core/helpers'
import { defineFarmState } from '../production/farm-state'
import { herdOf } from '../production/herd/index'
import { farrowingHouses, feederRecord, feedersIn, feedersOf, WORK, type StoredFeeder } from './hosts'
import { work } from './pushes'
import { rounded } from './usage'

function outcomeOf(feeders: readonly StoredFeeder[], feedWeight: number) {
  const results = feeders.map(({ deviceNo, online }): Api.FarrowingManualFeedingResult => ({
    deviceNo,
    feedStatus: Number(online),
    actualFeedVolume: online ? feedWeight : 0,
    remark: online ? null : '饲喂器离线',
  }))
  return { feedWeight, deviceCount: feeders.length, results }
}

const runsOf = defineFarmState((herd, call) =>
  farrowingHouses(herd)
    .slice(0, 1)
    .flatMap(({ id, name }) =>
      times(12, (index) => ({
        id: 12 - index,
        createTime: minutesAgo(190 + index * 1130),
        pigHouseName: name,
        createName: '王建国',
        ...outcomeOf(feedersIn(call, id).slice(index % 4, 8), 500 + (index % 3) * 250),
      })),
    ),
)

/** The first house is fed twice a day, and the others have no times yet. */
export const timersOf = defineFarmState((herd): Api.FeederTimerRow[] =>
  farrowingHouses(herd)
    .slice(0, 1)
    .flatMap(({ id: pigHouseId }) =>
      ['07:00', '16:30'].map((timers, index) => ({
        id: index + 1,
        pigHouseId,
        timers,
        feedPercentage: 50,
        enable: true,
        type: 0,
      })),
    ),
)

export default defineHandlers(({ farm }) => {
  farm.get('/api/feeder_v1/device', (call) => {
    const rows = feedersIn(call, call.query.pigHouseId).map((feeder) => feederRecord(call, feeder))
    return pageOfList(
      rows.filter(({ position }) => contains(position, call.query.position)),
      call.query,
    )
  })

  farm.post<Api.ManualFeeding>('/api/feeder_v1/manual_blank', (call) => {
    const { pigHouseId, deviceId, feedWeight, waterWeight } = call.body
    const feeders = deviceId.map((id) => byId(feedersOf(call), id, '饲喂器不存在'))
    runsOf(call).unshift({
      id: call.world.nextId(),
      createTime: now(),
      pigHouseName: byId(herdOf(call).houses, pigHouseId, '栋舍不存在').name,
      createName: call.account.nickName,
      ...outcomeOf(feeders, Number(feedWeight)),
    })
    for (const feeder of feeders.filter(({ online }) => online))
      work(call, feeder, WORK.feeding, () => ({
        feed: rounded(feeder.feed + Number(feedWeight) / 1000),
        water: rounded(feeder.water + Number(waterWeight) / 1000),
      }))
  })

  farm.get('/api/feeder_v1/record', (call) =>
    pageOfList(
      runsOf(call).map((run) => ({ ...run, results: undefined })),
      call.query,
    ),
  )
  farm.get('/api/feeder_v1/record_detail', (call) =>
    pageOfList(byId(runsOf(call), call.query.manualBlankId).results, call.query),
  )

  farm.get('/api/feeder_timers_v1/feeder', (call) =>
    pageOfList(
      timersOf(call).filter(({ pigHouseId }) => sameId(pigHouseId, call.query.pigHouseId)),
      call.query,
    ),
  )

  farm.post<Api.SavedTimer[]>('/api/feeder_timers_v1/unified_sub', (call) => {
    const timers = timersOf(call)
    for (const row of call.body) {
      if (!('timers' in row)) removeById(timers, row.id)
      else if (row.id) Object.assign(byId(timers, row.id), row)
      else timers.push({ ...row, id: call.world.nextId() })
    }
  })
})
