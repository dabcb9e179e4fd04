/*
 * Records the departure of one or more breeding pigs in a single request. The whole list is looked
 * up and checked first, so one pig that has already left refuses the request before any departure
 * is recorded. Date, type, weight, price and remark apply to each pig alike.
 */
import type { Id } from '@/common/values'
import { defineHandlers, refuse } from '../core/handlers'
import { herdOf } from './herd'
import { findPig, recordLeave } from './herd-events'

interface LeaveBody {
  list: Id[]
  type: Id
  leaveTime: string
  operatorId: Id
  weight?: string
  price?: string
  remark?: string
}

export default defineHandlers(({ farm }) => {
  farm.post<LeaveBody>('/api/pig-breeding-leave', (call) => {
    const herd = herdOf(call)
    const { list, type, leaveTime: date, operatorId, weight, price, remark } = call.body
    const pigs = list.map((id) => findPig(herd, id))
    const gone = pigs.find(({ state }) => !state.present)
    if (gone) refuse(`猪只${gone.earNumber}已离场`)
    // A blank, zero or unreadable figure is kept as undefined, meaning not given.
    const amounts = { weight: Number(weight) || undefined, price: Number(price) || undefined }
    for (const pig of pigs)
      recordLeave(herd, pig, { date, operatorId, remark, type: Number(type), ...amounts })
  })
})
