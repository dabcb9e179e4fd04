/*
 * Keeps the farm's diary: the list is narrowed to a period, sorted and paged, while adding,
 * updating and deleting work directly on the stored notes.
 */
import type { Memorandum, MemorandumForm } from '@/network/http/farm-api/production/finance.types'
import { defineHandlers } from '../../core/handlers'
import { byId, isBetween, newestFirst, pageOfRows, removeById } from '../../core/helpers'
import { notes } from './notes'

export default defineHandlers(({ farm }) => {
  farm.get('/api/memorandum/list', (call) => {
    const rows = notes(call).filter(({ recordDate }) =>
      isBetween(recordDate, call.query.startTime, call.query.endTime),
    )
    return pageOfRows(
      newestFirst(rows, ({ recordDate }) => recordDate),
      call.query,
    )
  })
  farm.post<MemorandumForm>('/api/memorandum/add', (call) => {
    // The id comes after the spread, so the new one wins over an id in the body.
    notes(call).push({ ...call.body, id: call.world.nextId() })
  })
  farm.put<Memorandum>('/api/memorandum/update', (call) => {
    // Merges into the stored note, so fields that the body leaves out keep their values.
    Object.assign(byId(notes(call), call.body.id), call.body)
  })
  farm.delete('/api/memorandum/delete/:id', (call) => {
    removeById(notes(call), call.params.id)
  })
})
