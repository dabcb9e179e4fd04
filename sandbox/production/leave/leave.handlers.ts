/*
 * Lists, shows and records the departures of breeding pigs, which are events of the herd and not a
 * list of their own. Both reads go through eventsOf and describeLeave. A post looks up the pigs
 * and checks that they are present before it records the first leave, so one pig that has already
 * gone stops the whole batch.
 */
import type { Leave, LeaveForm } from '@/network/http/farm-api/production/entry-leave.types'
import { defineHandlers, refuse } from '../../core/handlers'
import { byId, is, now, pageOfList } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { findPig, recordLeave } from '../herd/events'
import type { Herd, HerdEvent } from '../herd/model'
import { describeEvent, eventsOf } from '../herd/views'

const describeLeave = (herd: Herd, event: HerdEvent<'leave'>): Leave => ({
  ...describeEvent(herd, event),
  pigType: event.pig.type,
  leaveTime: event.date,
  type: event.type,
  weight: event.weight,
  price: event.price,
})

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-breeding-leave/event', (call) => {
    const herd = herdOf(call)
    const events = eventsOf(herd, 'leave', call.query).filter(({ type }) => is(type, call.query.leaveType))
    return pageOfList(
      events.map((event) => describeLeave(herd, event)),
      call.query,
    )
  })

  farm.get('/api/pig-breeding-leave/detail/:id', (call): Leave => {
    const herd = herdOf(call)
    const event = byId(eventsOf(herd, 'leave'), call.params.id)
    // An event without a creation time is shown as made at 08:30 on its own day.
    const { createTime = `${event.date} 08:30:00`, fileList = [] } = event
    return { ...describeLeave(herd, event), createTime, fileList }
  })

  farm.post<LeaveForm>('/api/pig-breeding-leave', (call) => {
    const herd = herdOf(call)
    const { list = [], type, leaveTime: date, operatorId, weight, price, remark, fileList } = call.body
    const pigs = list.map((id) => findPig(herd, id))
    const gone = pigs.find(({ state }) => !state.present)
    if (gone) refuse(`猪只${gone.earNumber}已离场`)
    // Splits a total evenly over the pigs, to two decimals: 1000 over 3 pigs gives 333.33 each. An
    // empty, missing or zero total ends up as undefined, not as 0 or NaN.
    const shareOf = (total: unknown) => Number((Number(total) / pigs.length).toFixed(2)) || undefined
    const amounts = { weight: shareOf(weight), price: shareOf(price) }
    for (const pig of pigs)
      recordLeave(herd, pig, {
        date,
        operatorId,
        remark,
        fileList,
        createTime: now(),
        type: Number(type),
        ...amounts,
      })
  })
})
