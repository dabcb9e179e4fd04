// The breeding-pig archive: a pig's record and history, and their correction.
import type {
  BreedingEvent,
  ParityHistory,
  SowTotals,
} from '@/network/http/farm-api/production/archive.types'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { defineHandlers, refuse } from '../../core/handlers'
import { contains, is, isAmong, pageOfList } from '../../core/helpers'
import { describeCheck, describeMating, describeSemen, servicesOf } from '../breeding/breeding.handlers'
import { herdOf } from '../herd/index'
import { bornAlive, correctEvent, findPig } from '../herd/events'
import { STATUS, type Herd, type HerdEvent, type Pig } from '../herd/model'
import { breedName, describePig, eventsOf, presentPigs } from '../herd/views'
import { amount, describeFarrowing, describeWeaning, litterOf } from '../breeding/litters.handlers'

/**
 * Turns an event into the fields its kind has in the history, with eventType 1 to 4 telling the
 * kinds apart. Kinds without a case, such as entry and leave, fall through and give undefined,
 * which historyOf uses to skip them.
 */
function detailsOf(herd: Herd, event: HerdEvent) {
  switch (event.kind) {
    case 'mating': {
      // describeMating fills piggyType with the breed's name, so the code is put back after the
      // spread and the name moves to piggyTypeName.
      const { piggyType } = event
      return { ...describeMating(herd, event), eventType: 1, piggyType, piggyTypeName: breedName(piggyType) }
    }
    case 'check':
      return { ...describeCheck(herd, event), eventType: 2 }
    case 'farrowing':
      return { ...describeFarrowing(herd, event), eventType: 3, liveNumber: event.liveNumber }
    case 'weaning':
      return { ...describeWeaning(herd, event), eventType: 4, weanedWeight: event.weanedWeight }
  }
}

/**
 * Groups a sow's events into one entry per litter, in the order the groups first come up. A mating
 * with before.parity 2 goes under 3, while a weaning goes under the parity she already has, so the
 * events of one litter end up together.
 */
function historyOf(herd: Herd, sow: Pig): ParityHistory[] {
  const parities = new Map<number, ParityHistory>()
  // filter builds a new array, so the in-place reverse leaves the herd's own event list as it was.
  for (const event of herd.events.filter(({ pig }) => pig === sow).reverse()) {
    const details = detailsOf(herd, event)
    if (!details) continue
    // Until she has farrowed, an event belongs to the litter to come.
    const parity = event.before.parity + (event.kind === 'weaning' ? 0 : 1)
    const group = parities.get(parity) ?? { parity, eventDetailVOList: [] }
    group.eventDetailVOList?.push({ ...details, pigBreedingId: sow.id, operatorId: event.operatorId })
    // Only a farrowing sets the number, so a group without one has no count of piglets.
    if (event.kind === 'farrowing') group.number = bornAlive(event)
    parities.set(parity, group)
  }
  return [...parities.values()]
}

/**
 * Counts a sow's career from the events of the herd on each request; nothing is stored, so a
 * corrected event changes the totals at once.
 */
function totalsOf(herd: Herd, sow: Pig): SowTotals {
  const isHers = ({ pig }: HerdEvent) => pig === sow
  const checks = eventsOf(herd, 'check').filter(isHers)
  // Goes by the status the check left her in, not by the pregnancyResult typed in.
  const found = (status: number) => checks.filter(({ after }) => after.pigStatus === status).length
  const litters = eventsOf(herd, 'farrowing').filter(isHers)
  const alive = litters.reduce((sum, litter) => sum + bornAlive(litter), 0)
  // The sum starts at the live births and adds the rest: 20 alive, 2 dead and 1 mummy make 23.
  const born = litters.reduce((sum, { deadNumber, mummyNumber }) => sum + deadNumber + mummyNumber, alive)
  // A zero count is returned as it is, which also avoids 0 / 0 for a sow without litters.
  // Otherwise 25 piglets in 3 litters give 8.333, rounded to 8.3.
  const perLitter = (count: number) => count && Math.round((count / litters.length) * 10) / 10
  return {
    matingNumber: eventsOf(herd, 'mating').filter(isHers).length,
    returnNumber: found(STATUS.returned),
    abortionsNumber: found(STATUS.aborted),
    laborNumber: litters.length,
    totalLitterNumber: born,
    laborLiveNumber: alive,
    avgLitterNumber: perLitter(born),
    avgLitterLiveNumber: perLitter(alive),
  }
}

/**
 * The part shared by the corrections below. A missing date is refused while the arguments are
 * being built, before correctEvent is called.
 */
const occasionOf = ({ operatorId, remark }: BreedingEvent, date?: string) => ({
  date: date ?? refuse('日期不能为空'),
  operatorId,
  remark,
})

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-breeding/archives', (call) => {
    const [herd, { query }] = [herdOf(call), call]
    // Filters run on the described pigs, so they compare the same values the list shows. The sort
    // is stable: within one type, the pigs keep the order of presentPigs.
    const pigs = presentPigs(herd)
      .map((pig) => describePig(herd, pig))
      .filter(
        (pig) =>
          (['type', 'variety', 'parity', 'pigHouseId'] as const).every((key) => is(pig[key], query[key])) &&
          contains(pig.earNumber, query.earNumber) &&
          contains(pig.pigColumnsCode, query.pigColumnsCode) &&
          isAmong(pig.pigStatus, query.pigStatuses),
      )
      .sort((a, b) => b.type - a.type)
    return pageOfList(pigs, query)
  })

  // Each key becomes part of the path, so the empty one serves /api/pig-breeding/:id itself. A
  // view added here must take the herd and the pig, in that order.
  const views = { '': describePig, '/statistics': totalsOf, '/event': historyOf }
  for (const [path, view] of Object.entries(views))
    farm.get(`/api/pig-breeding${path}/:id`, (call) =>
      view(herdOf(call), findPig(herdOf(call), call.params.id)),
    )

  farm.get('/api/pig-breeding/event/semen/:id', (call) => {
    const herd = herdOf(call)
    const pig = findPig(herd, call.params.id)
    // Batches hold the boar as an object, so identity is enough; a pig that gave no semen gets an
    // empty page.
    const batches = herd.semen.filter(({ boar }) => boar === pig).map((batch) => describeSemen(herd, batch))
    return pageOfList(batches, call.query)
  })

  farm.put<Record<keyof PigBreeding, string>>('/api/pig-breeding', (call) => {
    const herd = herdOf(call)
    const { id, earNumber, variety, approachTime, approachType, price, weight, remark } = call.body
    const pig = findPig(herd, id)
    // The pig itself is left out of the search, or saving it with its ear number unchanged would
    // be refused.
    if (herd.pigs.some((other) => other !== pig && other.earNumber === earNumber))
      refuse(`耳号${earNumber}已存在`)
    // The form sends text; amount turns a blank price or weight into 0.
    const numbers = { approachType: Number(approachType), price: amount(price), weight: amount(weight) }
    Object.assign(pig, { earNumber, variety, approachTime, remark, ...numbers })
    // The entry list reads its date from the event and not from the pig, so both must change
    // together.
    for (const event of eventsOf(herd, 'entry')) if (event.pig === pig) event.date = approachTime
  })

  farm.put<BreedingEvent>('/api/pig-mating', ({ body, ...call }) =>
    correctEvent(herdOf(call), 'mating', body.id, {
      ...occasionOf(body, body.matingDate),
      ...servicesOf(body),
      piggyType: body.piggyType,
    }),
  )
  // The result must be stored as a number, because the dashboard counts checks with a strict
  // comparison.
  farm.put<BreedingEvent>('/api/pig-pregnancy', ({ body, ...call }) =>
    correctEvent(herdOf(call), 'check', body.id, {
      ...occasionOf(body, body.pregnancyDate),
      pregnancyResult: amount(body.pregnancyResult),
    }),
  )
  // litterOf builds the whole litter anew, so a count left out of the correction becomes 0 and
  // does not keep its old value.
  farm.put<BreedingEvent>('/api/pig-labor', ({ body, ...call }) =>
    correctEvent(herdOf(call), 'farrowing', body.id, {
      ...occasionOf(body, body.laborDate),
      ...litterOf(body),
    }),
  )
  farm.post<BreedingEvent>('/api/pig-weaned/date-change', ({ body, ...call }) =>
    correctEvent(herdOf(call), 'weaning', body.id, {
      ...occasionOf(body, body.weanedDate),
      weanedNumber: amount(body.weanedNumber),
      weanedWeight: amount(body.weanedWeight),
    }),
  )
})
