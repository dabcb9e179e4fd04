/*
 * Serves the tower lists, details, settings and task times. Replies are built from the stored
 * towers by towerRecord, so derived values such as the fill level are fresh each time. Some
 * requests also set the simulation going: opening a tower's details starts its status frames, and
 * a refresh request answers through the broker and may start the farm's automatic runs.
 */
import type { TowerSettings } from '@/network/http/farm-api/tower/towers.types'
import { defineHandlers, refuse } from '../core/handlers'
import { byId, contains, pageOfList, removeById, slicePage } from '../core/helpers'
import type { World } from '../core/world'
import { enliven, keepReporting, sendRefresh, setOnline, vitalsOf } from './radar'
import { feedTotalOf, linkHouses, towerById, towerRecord, towers, towersOf, usedLately } from './towers'

const named = (world: World, farmId: number, name?: string) =>
  towersOf(world, farmId).filter((tower) => contains(tower.name, name))

export default defineHandlers(({ farm }) => {
  farm.get('/api/tower/listNew', ({ world, farmId, query }) => {
    const found = named(world, farmId, query.towerName)
    // The count is of all matches, while only the towers on the requested page are turned into
    // records.
    return {
      list: slicePage(found, query).rows.map((tower) => towerRecord(world, tower)),
      count: found.length,
    }
  })

  farm.get('/api/tower/feedTotal', ({ world, farmId }) =>
    feedTotalOf(towersOf(world, farmId).map((tower) => towerRecord(world, tower))),
  )

  farm.post<{ id: number }[]>('/api/tower/refreshTowerData', ({ world, farmId, body }) => {
    for (const tower of towers(world)) if (body.some(({ id }) => id === tower.id)) sendRefresh(world, tower)
    // Repeated requests are harmless, as a farm is enlivened once at most.
    enliven(world, farmId)
  })

  farm.get('/api/tower/information', ({ world, farmId, query }) => {
    const cards = named(world, farmId, query.towerName).map((tower) => ({
      ...towerRecord(world, tower),
      bdLogId: tower.history[0]?.id ?? null,
      used: usedLately(tower),
    }))
    return pageOfList(cards, query)
  })

  farm.get('/api/tower/detail', ({ world, query }) => {
    const tower = towerById(world, query.towerId)
    keepReporting(world, tower)
    // For an online tower the vitals come last, so network becomes the signal strength instead of
    // "在线"; offline, nothing is added.
    return { ...towerRecord(world, tower), ...(tower.online && vitalsOf(tower)) }
  })

  // The density is the feed type's, whatever is sent with it.
  farm.post<TowerSettings>('/api/tower/save', ({ world, body }) => {
    const tower = towerById(world, body.id)
    // Names must differ within one farm only, and the tower itself is left out so that it can keep
    // its name.
    if (towersOf(world, tower.farmId).some((other) => other !== tower && other.name === body.name))
      refuse('料塔名称已存在')
    // An unknown house is refused here, before any of the other settings has been changed.
    linkHouses(world, tower, body.houseIds)
    Object.assign(tower, {
      name: body.name,
      capacity: Number(body.capacity) || 0,
      warning: Number(body.warning),
      feedTypeId: Number(body.feedTypeId) || null,
    })
  })

  farm.post('/api/tower/associationHouse', ({ world, body }) =>
    linkHouses(world, towerById(world, body.towerId), body.houseIds),
  )

  farm.post('/api/tower/enable', ({ world, body }) => void towerById(world, body.towerId))

  // The removed tower is still taken offline, which ends its run and tells the broker that its
  // device has gone.
  farm.post('/api/tower/del', ({ world, body }) =>
    setOnline(world, removeById(towers(world), body.towerId), false),
  )

  farm.get('/api/task/tower/times', ({ world, query }) => towerById(world, query.towerId).taskTimes)

  farm.get('/api/task/tower/updateTime', ({ world, query }) => {
    const all = towers(world).flatMap(({ taskTimes }) => taskTimes)
    // The task is the stored object itself, so assigning to it changes its tower. Its id is enough
    // to find it: tower 101 has tasks 1010 to 1012.
    byId(all, query.qrtzId, '定时任务不存在').triggerTime = query.time ?? refuse('请选择时间')
  })
})
