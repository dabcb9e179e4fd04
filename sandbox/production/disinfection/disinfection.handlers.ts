/*
 * Keeps a farm's disinfection records: a filtered page, a single record, adding and deleting. Each
 * route gets the same array from the register, so a record pushed by one request is there for the
 * next.
 */
import type { DisinfectionForm } from '@/network/http/farm-api/production/health.types'
import { defineHandlers } from '../../core/handlers'
import { byId, is, isBetween, newestFirst, pageOfRows, removeOwn } from '../../core/helpers'
import { disinfections } from './register'

export default defineHandlers(({ farm }) => {
  farm.get('/api/disinfection/page', (call) => {
    const { disinfectionType, startTime, endTime } = call.query
    const rows = newestFirst(disinfections(call), ({ registrationTime }) => registrationTime).filter(
      (row) =>
        is(row.disinfectionType, disinfectionType) && isBetween(row.registrationTime, startTime, endTime),
    )
    return pageOfRows(rows, call.query)
  })
  farm.get('/api/disinfection/detail/:id', (call) => byId(disinfections(call), call.params.id))
  farm.post<DisinfectionForm>('/api/disinfection/add', (call) => {
    // The id and the creator come after the body, so values sent for them are overwritten.
    // Deleting hands the account's id to removeOwn along with the record's.
    disinfections(call).push({ ...call.body, id: call.world.nextId(), createBy: call.account.id })
  })
  farm.delete('/api/disinfection/del/:id', (call) =>
    removeOwn(disinfections(call), call.params.id, call.account.id),
  )
})
