import { defineHandlers } from '../core/handlers'
import { contains, slicePage } from '../core/helpers'
import { towerRecord, towersOf } from './towers'

export default defineHandlers(({ farm }) => {
  farm.get('/api/tower/listNew', ({ world, farmId, query }) => {
    const found = towersOf(world, farmId).filter(({ name }) => contains(name, query.towerName))
    return {
      list: slicePage(found, query).rows.map((tower) => towerRecord(world, tower)),
      count: found.length,
    }
  })
})
