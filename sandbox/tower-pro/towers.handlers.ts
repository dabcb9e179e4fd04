import { defineHandlers } from '../core/handlers'
import { contains, slicePage } from '../core/helpers'
import { towerRecord } from '../tower/towers'
import { proTowerById, proTowersOf } from './towers'

export default defineHandlers(({ farm }) => {
  farm.get('/api/towerPro/listNew', ({ world, farmId, query }) => {
    const found = proTowersOf(world, farmId).filter(({ name }) => contains(name, query.towerProName))
    return {
      list: slicePage(found, query).rows.map((tower) => towerRecord(world, tower)),
      count: found.length,
    }
  })

  farm.get('/api/towerPro/detail', ({ world, query }) => {
    const tower = proTowerById(world, query.towerId)
    return { ...towerRecord(world, tower), cover: tower.cover }
  })

  farm.get('/api/task/towerPro/times', ({ world, query }) => proTowerById(world, query.towerId).taskTimes)

  farm.post('/api/towerPro/saveCover', ({ world, body }) => {
    proTowerById(world, body.towerId).cover = Number(body.cover)
  })
})
