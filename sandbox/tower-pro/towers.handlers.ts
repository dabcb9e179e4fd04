/*
 * Answers requests about a farm's lidded towers: lists and totals, one tower's detail, its
 * settings, ticket corrections and daily task times. Handlers look a tower up in the shared state
 * and change it in place, and replies about towers are built afresh by proTowerRecord. Device
 * messages go out separately over the broker through sendRefresh and keepReporting.
 */
import type { TowerProSettings } from '@/network/http/farm-api/tower-pro/towers.types'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, isAmong, pageOfList, removeById, slicePage } from '../core/helpers'
import type { World } from '../core/world'
import { vitalsOf } from '../tower/radar'
import { feedTotalOf, linkHouses, TRANSFER_TOWER, usedLately } from '../tower/towers'
import { dropOut, keepReporting, sendRefresh } from './device'
import { proTowerById, proTowerRecord, proTowers, proTowersOf } from './towers'

const named = ({ world, farmId, query }: Call) =>
  proTowersOf(world, farmId).filter(({ name }) => contains(name, query.towerProName))

/**
 * A density of 0 goes out as null, so the spare transfer tower, seeded with 0, has none to offer.
 */
function asTransferTower(world: World, towerId: number) {
  const { id, name, feedType, feedTypeId, density } = proTowerRecord(world, proTowerById(world, towerId))
  return { id, name, feedType, feedTypeId, density: density || null }
}

/**
 * The request names only the time, so the search runs through the towers of every farm. The result
 * is the tower's own array, which lets the delete route remove from it directly; an unknown id
 * gives a new empty list.
 */
const timesWith = (world: World, id: unknown) =>
  proTowers(world).find(({ taskTimes }) => taskTimes.some((time) => isAmong(time.id, id)))?.taskTimes ?? []

export default defineHandlers(({ farm }) => {
  farm.get('/api/towerPro/listNew', (call) => ({
    list: slicePage(named(call), call.query).rows.map((tower) => proTowerRecord(call.world, tower)),
    count: named(call).length,
  }))

  farm.get('/api/towerPro/feedTotal', (call) => {
    const records = named(call).map((tower) => proTowerRecord(call.world, tower))
    const { feedTypeData, ...totals } = feedTotalOf(records)
    // Works on the same records as the totals, so each feed's towers and its sums describe the
    // same moment.
    const holding = (feed: string) =>
      records.flatMap(({ feedType, name, residualWeight }) =>
        feedType === feed ? { name, residualWeight } : [],
      )
    return {
      ...totals,
      feedTypeData: feedTypeData.map((feed) => ({ ...feed, detail: holding(feed.feedType) })),
    }
  })

  farm.post<{ id: number }[]>('/api/towerPro/refreshTowerProData', ({ world, body }) => {
    for (const { id } of body) sendRefresh(world, proTowerById(world, id))
  })

  farm.get('/api/towerPro/information', (call) =>
    pageOfList(
      named(call).map((tower) => ({ ...proTowerRecord(call.world, tower), used: usedLately(tower) })),
      call.query,
    ),
  )

  farm.get('/api/towerPro/detail', ({ world, query }) => {
    const tower = proTowerById(world, query.towerId)
    // Asking for the detail starts the regular status frames. A repeated request adds no second
    // timer.
    keepReporting(world, tower)
    // Sources come in display order, not in the order of transferIds, and ids of removed towers
    // drop out.
    const sources = proTowers(world).filter(({ id }) => tower.transferIds?.includes(id))
    return {
      ...proTowerRecord(world, tower),
      ...(tower.online && vitalsOf(tower)),
      transferTowerPro: sources.map(({ id }) => asTransferTower(world, id)),
    }
  })

  farm.get('/api/towerPro/transfer_towerPro_list', (call) =>
    named(call).flatMap(({ id, houses }) =>
      houses[0]?.id === TRANSFER_TOWER.id ? asTransferTower(call.world, id) : [],
    ),
  )

  farm.post<TowerProSettings>('/api/towerPro/save', ({ world, farmId, body }) => {
    const tower = proTowerById(world, body.id)
    // The tower itself is left out of the comparison, so saving under an unchanged name passes.
    // The check precedes the first change, so a refusal leaves the tower as it was.
    if (proTowersOf(world, farmId).some(({ id, name }) => id !== tower.id && name === body.name))
      refuse('料塔名称已存在')
    linkHouses(world, tower, body.houseIds)
    tower.name = String(body.name)
    tower.warning = Number(body.warning)
    tower.feedTypeId = Number(body.feedTypeId) || null
    // Text that is no number becomes 0, and a measurement that finishes with density 0 ends as
    // invalid.
    tower.density = Number(body.density) || 0
    // "1109,1110" becomes [1109, 1110]. Without the filter an empty list would turn into the id 0.
    tower.transferIds = body.towerProId.split(',').filter(Boolean).map(Number)
  })

  farm.post('/api/towerPro/saveCover', ({ world, body }) => {
    proTowerById(world, body.towerId).cover = Number(body.cover)
  })

  // The tower leaves the list first; dropOut then ends a run under way, together with its pending
  // step.
  farm.post('/api/towerPro/del', ({ world, body }) =>
    dropOut(world, removeById(proTowers(world), body.towerId)),
  )

  farm.post('/api/towerPro/updateBdCorrection', ({ world, body }) => {
    const measurement = byId(
      proTowers(world).flatMap(({ history }) => history),
      body.logId,
    )
    measurement.ticket = Number(body.bdWeight)
    // Only the size is corrected, the direction stays: -0.5 with a ticket of 12 becomes -12.
    measurement.change = Math.sign(measurement.change) * measurement.ticket
    // The reminder belongs to the newest measurement, so correcting an older one leaves it
    // standing.
    for (const { history, runs, lidRun = {} } of proTowers(world))
      if (history[0] === measurement) runs.Manual.bdWeightRemind = lidRun.bdWeightRemind = null
    return measurement.ticket
  })

  farm.get('/api/task/towerPro/times', ({ world, query }) => proTowerById(world, query.towerId).taskTimes)

  farm.post('/api/task/towerPro', ({ world, body }) => {
    const { taskTimes } = proTowerById(world, body.id)
    // Four times still admit a fifth; with five the request is refused.
    if (taskTimes.length > 4) refuse('时间点数量已达上限')
    taskTimes.push({ id: world.nextId(), triggerTime: '21:00' })
  })

  farm.post(
    '/api/task/towerPro/delete',
    ({ world, body }) => void removeById(timesWith(world, body.id), body.id),
  )

  farm.get('/api/task/towerPro/updateTime', ({ world, query }) => {
    byId(timesWith(world, query.qrtzId), query.qrtzId).triggerTime = query.time ?? refuse('请选择时间')
  })
})
