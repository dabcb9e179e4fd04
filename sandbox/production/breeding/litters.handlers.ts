// The move into a farrowing house, farrowing and weaning.
import type { Id } from '@/common/values'
import type {
  Farrowing,
  FarrowingTask,
  NursingSow,
  Weaning,
  WeaningTask,
} from '@/network/http/farm-api/production/litters.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { is, pageOfList, pageOfRows } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { bornAlive, movePig, recordFarrowing, recordWeaning, sowReadyFor } from '../herd/events'
import { chosenGroup, groupEntries } from '../herd/groups'
import { describePlace, placeOf } from '../herd/houses'
import type { EventDetails, Herd, HerdEvent } from '../herd/model'
import { breedName, describeEvent, eventsOf, pendingSows } from '../herd/views'

interface TransferBody {
  pigBreedingId: Id
  inPigHouseId?: Id
  inPigHouseColumnsId?: Id
}

/**
 * The fields of a recorded litter as a form sends them: each may be missing, and a number may come
 * as text. litterOf makes the stored form out of it.
 */
type TypedLitter = Partial<Record<keyof EventDetails['farrowing'], Id>>

interface FarrowingBody extends TypedLitter {
  pigBreedingId: Id
  laborDate: string
  inHouseId?: Id
  inColId?: Id
  operatorId?: Id
  remark?: string
}

interface WeaningBody extends TransferBody {
  weanedDate: string
  weanedNumber?: Id
  weanedWeight?: Id
  inGroupId?: Id
  inGroupName?: string
  inPigHouseIdChild?: Id
  inPigHouseColumnsIdChild?: Id
  weanedUserId?: Id
  remark?: string
}

/**
 * Missing, blank and unreadable input all count as 0, and "12" becomes 12. A caller that must tell
 * "not given" from zero has to add that itself, as litterOf does for avgWeight.
 */
export const amount = (given?: Id) => Number(given) || 0
/**
 * Rounds to two decimals: 62.5 over 9 piglets is 6.944, given as 6.94. Without piglets the answer
 * is 0, not a division by zero.
 */
const perPiglet = (weight: number, count: number) => (count ? Math.round((weight / count) * 100) / 100 : 0)

/**
 * Shared by recording and correcting, so both store a litter in the same form. A missing
 * laborResult becomes 1 and a missing average weight stays undefined, while the counts become 0.
 */
export const litterOf = (body: TypedLitter): EventDetails['farrowing'] => ({
  laborResult: amount(body.laborResult) || 1,
  healthyNumber: amount(body.healthyNumber),
  weakNumber: amount(body.weakNumber),
  deformityNumber: amount(body.deformityNumber),
  deadNumber: amount(body.deadNumber),
  mummyNumber: amount(body.mummyNumber),
  liveNumber: amount(body.liveNumber),
  avgWeight: amount(body.avgWeight) || undefined,
})

export function describeFarrowing(herd: Herd, event: HerdEvent<'farrowing'>): Farrowing {
  const { laborResult, healthyNumber, weakNumber, deformityNumber, deadNumber, mummyNumber, avgWeight } =
    event
  // As with matings, a house is shown only if the farrowing itself moved the sow.
  const movedTo = event.to && describePlace(herd, event.after)
  // The breed of the litter comes from a mating of the same sow. Ids are compared to pass over
  // matings recorded after this farrowing, so that her next mating does not change the breed shown
  // here. With no earlier mating in the herd's events, the breed is looked up for undefined.
  const mating = eventsOf(herd, 'mating').find(({ pig, id }) => pig === event.pig && id < event.id)
  return {
    ...describeEvent(herd, event),
    laborDate: event.date,
    laborResult,
    countNumber: bornAlive(event) + deadNumber + mummyNumber,
    healthyNumber,
    weakNumber,
    deformityNumber,
    deadNumber,
    mummyNumber,
    avgWeight,
    piggyType: breedName(mating?.piggyType),
    inHouse: movedTo?.pigHouse,
    inCol: movedTo?.pigColumnsCode,
  }
}

/**
 * The position is taken from before the event, as the weaning may have moved the sow elsewhere.
 * The event stores the weight of the whole litter, so 60 for 10 piglets is shown as an average of
 * 6.
 */
export const describeWeaning = (herd: Herd, event: HerdEvent<'weaning'>): Weaning => ({
  ...describeEvent(herd, event),
  position: describePlace(herd, event.before).position,
  weanedDate: event.date,
  weanedNumber: event.weanedNumber,
  avgWeight: perPiglet(event.weanedWeight, event.weanedNumber),
  pigGroupName: herd.groups.find(({ id }) => id === event.groupId)?.name,
})

/**
 * Sows awaiting the given step, with their days and expected date repeated under the names the
 * farrowing lists use.
 */
const pregnantSows = (call: Call<unknown>, step: 'transfer' | 'farrowing'): FarrowingTask[] =>
  pendingSows(herdOf(call), step, call.query.earNumber).map((sow) => ({
    ...sow,
    pregnancyDay: sow.days,
    preDate: sow.expectedDate,
  }))

function farrow(call: Call<unknown>, bodies: FarrowingBody[]) {
  const herd = herdOf(call)
  // Every sow is looked up before any farrowing is recorded, so a refusal leaves the whole batch
  // unrecorded.
  const sows = bodies.map((body) => ({ body, sow: sowReadyFor(herd, 'farrowing', body.pigBreedingId) }))
  for (const { body, sow } of sows)
    recordFarrowing(herd, sow, {
      date: body.laborDate,
      ...litterOf(body),
      operatorId: body.operatorId ?? call.account.id,
      remark: body.remark,
      to: placeOf(herd, body.inHouseId, body.inColId),
    })
}

/** All the litters of one request join one group. */
function wean(call: Call<WeaningBody[]>) {
  const herd = herdOf(call)
  // This pass only checks and converts. Nothing changes in the herd until each litter of the
  // request has passed.
  const litters = call.body.map((body) => {
    const sow = sowReadyFor(herd, 'weaning', body.pigBreedingId)
    const weanedNumber = amount(body.weanedNumber)
    // A sow with no piglets on record counts as 0, so only a weaning of 0 gets through for her.
    // With 10 piglets, 10 may be weaned and 11 are refused.
    if (weanedNumber > amount(sow.state.piggyNumber)) refuse(`猪只${sow.earNumber}的断奶数不能大于活仔数`)
    return { body, sow, weanedNumber, weanedWeight: amount(body.weanedWeight) }
  })
  // The first litter with piglets speaks for the whole group: its house, dates and average weight
  // are used, and those of later litters are not looked at. If no litter has piglets, no group is
  // chosen and no house is asked for.
  const first = litters.find(({ weanedNumber }) => weanedNumber)
  const group =
    first &&
    chosenGroup(
      herd,
      { id: first.body.inGroupId, name: first.body.inGroupName },
      {
        ...(placeOf(herd, first.body.inPigHouseIdChild, first.body.inPigHouseColumnsIdChild) ??
          refuse('请选择仔猪转入栋舍')),
        stage: 'nursery',
        birthDate: first.sow.state.statusTime,
        entryDate: first.body.weanedDate,
        avgWeight: perPiglet(first.weanedWeight, first.weanedNumber),
      },
    )
  // A litter of 0 gets no group even if others in the request do. What is left in litter after
  // body and sow are taken out is the checked number and weight, which go into the event as they
  // are.
  for (const { body, sow, ...litter } of litters)
    recordWeaning(herd, sow, {
      ...litter,
      date: body.weanedDate,
      groupId: litter.weanedNumber ? group?.id : undefined,
      operatorId: body.weanedUserId ?? call.account.id,
      remark: body.remark,
      to: placeOf(herd, body.inPigHouseId, body.inPigHouseColumnsId),
    })
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-transfer-task/task', (call) => pageOfRows(pregnantSows(call, 'transfer'), call.query))
  farm.post<TransferBody[]>('/api/pig-transfer-task/transfer', (call) => {
    const herd = herdOf(call)
    // Both the sow and her destination are settled for each line before anyone moves; one missing
    // house refuses the whole transfer.
    const moves = call.body.map((body) => ({
      sow: sowReadyFor(herd, 'farrowing', body.pigBreedingId),
      to: placeOf(herd, body.inPigHouseId, body.inPigHouseColumnsId) ?? refuse('请选择转入栋舍'),
    }))
    for (const { sow, to } of moves) movePig(herd, sow, to)
  })

  farm.get('/api/pig-labor/event', (call) => {
    const herd = herdOf(call)
    // The page is cut before the events are described, because each description searches the
    // matings again and only the rows shown need it.
    const { list, total } = pageOfList(eventsOf(herd, 'farrowing', call.query), call.query)
    return { list: list.map((event) => describeFarrowing(herd, event)), total }
  })
  farm.get('/api/pig-labor-task/task', (call) => pageOfList(pregnantSows(call, 'farrowing'), call.query))
  farm.post<FarrowingBody>('/api/pig-labor', (call) => farrow(call, [call.body]))
  farm.post<FarrowingBody[]>('/api/pig-labor/batch/add', (call) => farrow(call, call.body))

  farm.get('/api/pig-weaned/eventNew', (call) => {
    const herd = herdOf(call)
    const { list, total } = pageOfList(eventsOf(herd, 'weaning', call.query), call.query)
    return { list: list.map((event) => describeWeaning(herd, event)), total }
  })
  farm.get('/api/pig-weaned-task/task', (call) => {
    // The screen's names for values the sow's row already has; the originals are sent as well.
    const tasks = pendingSows(herdOf(call), 'weaning', call.query.earNumber).map((sow): WeaningTask => ({
      ...sow,
      dayAge: sow.days,
      afterDay: sow.overdueDay,
      liveNum: sow.piggyNumber,
      pigColumnsId: sow.pigHouseColumnsId,
    }))
    return pageOfList(tasks, call.query)
  })
  farm.get('/api/pig-weaned/searchEarNumber', (call) => {
    // Filters by status before the rows get their extra names, so the count of rows covers
    // matching sows only.
    const sows = pendingSows(herdOf(call), 'weaning', call.query.earNumber)
      .filter(({ pigStatus }) => is(pigStatus, call.query.pigStatus))
      .map((sow): NursingSow => ({ ...sow, total: sow.piggyNumber, pigPiggyDayAge: sow.piggyDayAge }))
    return pageOfRows(sows, call.query)
  })
  farm.get('/api/pig-weaned/getPigGroupNo', (call) =>
    pageOfRows(groupEntries(herdOf(call), 'nursery', call.query.name), call.query),
  )
  farm.post<WeaningBody[]>('/api/pig-weaned/weanedNew', wean)
})
