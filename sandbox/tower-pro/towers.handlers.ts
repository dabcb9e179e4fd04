import { defineHandlers } from '../core/handlers'
import { contains, slicePage } from '../core/helpers'
import { towerRecord } from '../tower/towers'
import { proTowersOf } from './towers'

export default defineHandlers(({ farm }) => {
  farm.get('/api/towerPro/listNew', ({ world, farmId, query }) => {
    const found = proTowersOf(world, farmId).filter(({ name }) => contains(name, query.towerProName))
    return {
      list: slicePage(found, query).rows.map((tower) => towerRecord(world, tower)),
      count: found.length,
    }
  })
})
