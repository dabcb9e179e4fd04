// For the journeys' lab pages, which exercise the kits on their own.
import { defineHandlers } from '../core/handlers'
import { contains, pageOfRows, times } from '../core/helpers'

export default defineHandlers(({ farm }) => {
  farm.get('/lab/rows', ({ query }) => {
    const rows = times(65, (index) => ({ name: `第${index + 1}行` }))
    return pageOfRows(
      rows.filter(({ name }) => contains(name, query.name)),
      query,
    )
  })
  farm.post('/lab/rows', () => {})
})
