// Semen collections, matings and pregnancy checks.
import { sameId, type Id } from '@/common/values'
import type {
  Mating,
  PregnancyCheck,
  SemenCollection,
  Services,
} from '@/network/http/farm-api/production/breeding-events.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { contains, is, isBetween, pageOfList } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { findPig, recordCheck, recordMating, sowReadyFor } from '../herd/events'
import { describePlace, placeOf } from '../herd/houses'
import type { Herd, HerdEvent, Semen } from '../herd/model'
import { breedName, describeEvent, eventsOf, pendingSows } from '../herd/views'

interface EventBody {
  pigBreedingId?: Id
  operatorId?: Id
  remark?: string
}
type SemenBody = EventBody & SemenCollection
type MatingBody = EventBody &
  Services & { matingDate: string; piggyType?: string; inHouseId?: Id; inColId?: Id }
type CheckBody = EventBody & { pregnancyDate: string; pregnancyResult: Id }

/**
 * Takes the boar out of the batch so that the pig object itself stays out of the response, and
 * puts his place and ear number there instead. A batch may have no boar; spreading undefined then
 * adds nothing.
 */
export const describeSemen = (herd: Herd, { boar, ...batch }: Semen): SemenCollection => ({
  ...batch,
  ...(boar && describePlace(herd, boar.state)),
  earNumber: boar?.earNumber,
  operatorName: herd.nameOf(batch.operatorId),
})

/**
 * Picks exactly these six fields from a wider object. Request bodies and stored events both pass
 * through here, so their other fields don't leak into a new event or a response.
 */
export const servicesOf = ({
  type,
  boarId,
  secondType,
  secondBoarId,
  thirdType,
  thirdBoarId,
}: Services): Services => ({
  type,
  boarId,
  secondType,
  secondBoarId,
  thirdType,
  thirdBoarId,
})

/**
 * Joins the event with names looked up at the time of the request, so a boar's changed ear number
 * shows in old matings too.
 */
export function describeMating(herd: Herd, event: HerdEvent<'mating'>): Mating {
  // A service's source can be a semen batch or a boar in the herd, and both kinds of id share one
  // field. Batches are tried first, then pigs; an id that fits neither, or none at all, gives
  // undefined.
  const nameOf = (source?: Id) =>
    herd.semen.find(({ id }) => sameId(id, source))?.batchNo ??
    herd.pigs.find(({ id }) => sameId(id, source))?.earNumber
  // Only a mating that moved the sow has a destination. It is read from the state after the event,
  // and without a move both house fields stay undefined.
  const movedTo = event.to && describePlace(herd, event.after)
  return {
    ...describeEvent(herd, event),
    ...servicesOf(event),
    matingDate: event.date,
    boarEarNumber: nameOf(event.boarId),
    secondBoarEarNumber: nameOf(event.secondBoarId),
    thirdBoarEarNumber: nameOf(event.thirdBoarId),
    piggyType: breedName(event.piggyType),
    inHouse: movedTo?.pigHouse,
    inColCode: movedTo?.pigColumnsCode,
  }
}

export const describeCheck = (herd: Herd, event: HerdEvent<'check'>): PregnancyCheck => ({
  ...describeEvent(herd, event),
  pregnancyDate: event.date,
  pregnancyResult: event.pregnancyResult,
})

/**
 * Serves the single and the batch route alike; a single mating comes as a list of one.
 */
function mate(call: Call<unknown>, bodies: MatingBody[]) {
  const herd = herdOf(call)
  // All the sows are looked up before the first mating is recorded. With both steps in one loop, a
  // refusal at the third sow would leave the first two already mated.
  const sows = bodies.map((body) => ({ body, sow: sowReadyFor(herd, 'mating', body.pigBreedingId) }))
  for (const { body, sow } of sows)
    recordMating(herd, sow, {
      ...servicesOf(body),
      date: body.matingDate,
      piggyType: body.piggyType,
      operatorId: body.operatorId ?? call.account.id,
      remark: body.remark,
      to: placeOf(herd, body.inHouseId, body.inColId),
    })
}

/**
 * Works in two passes like mate, for the same reason. The result may arrive as text and is made a
 * number, which the dashboard's strict counting relies on.
 */
function check(call: Call<unknown>, bodies: CheckBody[]) {
  const herd = herdOf(call)
  const sows = bodies.map((body) => ({ body, sow: sowReadyFor(herd, 'check', body.pigBreedingId) }))
  for (const { body, sow } of sows)
    recordCheck(herd, sow, {
      date: body.pregnancyDate,
      pregnancyResult: Number(body.pregnancyResult),
      operatorId: body.operatorId ?? call.account.id,
      remark: body.remark,
    })
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-semen-collection/event', (call) => {
    const [herd, { query }] = [herdOf(call), call]
    const batches = herd.semen.filter(
      ({ boar, sourceType, collectionDate }) =>
        contains(boar?.earNumber, query.earNumber) &&
        is(sourceType, query.sourceType) &&
        isBetween(collectionDate, query.startTime, query.endTime),
    )
    return pageOfList(
      batches.map((batch) => describeSemen(herd, batch)),
      query,
    )
  })
  farm.get('/api/pig-semen-collection/listed', (call) =>
    herdOf(call).semen.map(({ id, batchNo }) => ({ id, batchNo })),
  )
  farm.post<SemenBody>('/api/pig-semen-collection', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    // Matings show a batch by its number alone, so two batches with one number could not be told
    // apart.
    if (herd.semen.some(({ batchNo }) => batchNo === body.batchNo)) refuse('批次号已存在')
    const boar = body.pigBreedingId ? findPig(herd, body.pigBreedingId) : undefined
    // The new id comes after the body, so an id sent along cannot replace it. The batch goes to
    // the front of the list, and without a named operator the account that made the request is
    // entered.
    herd.semen.unshift({ ...body, id: herd.nextId(), boar, operatorId: body.operatorId ?? call.account.id })
  })

  farm.get('/api/pig-mating/event', (call) => {
    const herd = herdOf(call)
    // Type 1 is a sow's first litter, type 2 a later one. The parity before the mating decides, so
    // a later farrowing does not move an old mating to the other type.
    const events = eventsOf(herd, 'mating', call.query).filter(({ before }) =>
      is(before.parity ? 2 : 1, call.query.parityType),
    )
    return pageOfList(
      events.map((event) => describeMating(herd, event)),
      call.query,
    )
  })
  farm.get('/api/pig-mating-task/task', (call) =>
    pageOfList(pendingSows(herdOf(call), 'mating', call.query.earNumber), call.query),
  )
  farm.post<MatingBody>('/api/pig-mating', (call) => mate(call, [call.body]))
  farm.post<MatingBody[]>('/api/pig-mating/batch/add', (call) => mate(call, call.body))

  farm.get('/api/pig-pregnancy/event', (call) => {
    const herd = herdOf(call)
    const events = eventsOf(herd, 'check', call.query).filter(({ pregnancyResult }) =>
      is(pregnancyResult, call.query.pregnancyResult),
    )
    return pageOfList(
      events.map((event) => describeCheck(herd, event)),
      call.query,
    )
  })
  farm.get('/api/pig-pregnancy-task/task', (call) => {
    const sows = pendingSows(herdOf(call), 'check', call.query.earNumber)
    // The same count of days is sent under a second name as well, since this list speaks of days
    // from mating.
    return pageOfList(
      sows.map((sow) => ({ ...sow, matingDay: sow.days })),
      call.query,
    )
  })
  farm.post<CheckBody>('/api/pig-pregnancy', (call) => check(call, [call.body]))
  farm.post<CheckBody[]>('/api/pig-pregnancy/batch/add', (call) => check(call, call.body))
})
