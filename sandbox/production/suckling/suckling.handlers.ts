// The litters that are still suckling: their archive, fostering and leaves.
import type {
  Fostering,
  FosteringForm,
  PigletLeave,
  PigletLeaveForm,
  PigPiggy,
} from '@/network/http/farm-api/production/suckling.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, cycle, daysAgo, is, isBetween, pageOfList, pageOfRows } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { describePlace } from '../herd/houses'
import { herdOf } from '../herd/index'
import { SEX, STATUS, type Herd, type Pig } from '../herd/model'
import { headCount } from '../herd/stock-movements'
import { daysSince, presentPigs } from '../herd/views'
import {
  describeDeparture,
  newestFirst,
  recordDeparture,
  seedDepartures,
  type Departure,
} from '../herd/young-leaves'

/** A litter's id is not its sow's. */
const litterIdOf = (sow: Pig) => 9_000_000 + sow.id

/**
 * The fostering and leave forms look their sows up here too, so a sow that has stopped nursing is
 * refused there as well as missing from the list.
 */
const nursingSows = (herd: Herd) =>
  presentPigs(herd).filter(({ state }) => state.pigStatus === STATUS.nursing)
/**
 * A sow without a recorded count is treated as having no piglets.
 */
const pigletsOf = (sow: Pig) => sow.state.piggyNumber ?? 0
/**
 * Puts a new state object in place of the old one instead of changing it. Code that holds on to an
 * earlier state, as the undo of a farm transfer does, can therefore tell by identity that
 * something has happened since.
 */
const addPiglets = (sow: Pig, count: number) =>
  void (sow.state = { ...sow.state, piggyNumber: pigletsOf(sow) + count })

/**
 * Refuses before it touches the count, so a failed call leaves the litter as it was. Taking
 * exactly the number present is allowed: the sow then has 0 piglets and drops out of `littersOf`,
 * but she is still nursing and can receive fostered piglets.
 */
function takePiglets(sow: Pig, count: number) {
  if (count > pigletsOf(sow)) refuse(`母猪${sow.earNumber}的活仔数不足`)
  addPiglets(sow, -count)
}

/**
 * Builds the rows afresh from the sows on each call; no litter is stored. The page and the head
 * count both use it, so the same `earNumber` filter shapes both.
 */
function littersOf(call: Call): PigPiggy[] {
  const herd = herdOf(call)
  return nursingSows(herd)
    .filter((sow) => pigletsOf(sow) && contains(sow.earNumber, call.query.earNumber))
    .map((sow) => {
      const { position, pigHouse, pigHouseId, pigColumnsCode } = describePlace(herd, sow.state)
      return {
        id: litterIdOf(sow),
        pigBreedingId: sow.id,
        earNumber: sow.earNumber,
        number: pigletsOf(sow),
        dayAge: daysSince(sow.state.statusTime),
        position,
        pigHouse,
        pigHouseId,
        pigColumnsCode,
      }
    })
}

/**
 * Starts with up to 24 records, three days apart from two days ago (2, 5, 8 and so on), each
 * pairing a sow with the one five places further on. They are history only: seeding them moves no
 * piglets between the sows. A herd without farrowed sows starts with an empty list.
 */
const fosterings = defineFarmState((herd): Fostering[] => {
  const sows = herd.pigs.filter(({ state }) => state.parity)
  return sows.slice(0, 24).map((sow, index) => ({
    transferDate: daysAgo(2 + index * 3),
    pigEarNumberOut: sow.earNumber,
    pigEarNumberIn: cycle(sows, index + 5).earNumber,
    transferNumber: 1 + (index % 3),
    operatorName: herd.nameOf(cycle([3, 1], index)),
    remark: index % 4 ? undefined : '母猪奶水不足',
  }))
})

/**
 * Without a sow that has a parity there is nothing for `cycle` to pick from, so no departures are
 * seeded. The ages run from 2 to 10 days and then start again.
 */
export const pigletLeaves = defineFarmState((herd, call) => {
  const sows = herd.pigs.filter(({ state }) => state.parity)
  return sows.length
    ? seedDepartures(call, 'suckling', (index) => ({
        from: cycle(sows, index).earNumber,
        dayAge: 2 + (index % 9),
      }))
    : []
})

function describeLeave(herd: Herd, leave: Departure): PigletLeave {
  const { shared, typeName, causeName } = describeDeparture(herd, leave)
  return {
    ...shared,
    leaveTime: leave.date,
    pigType: SEX.sow,
    earNumber: leave.from,
    leaveAge: leave.dayAge,
    type: leave.type,
    typeName,
    leavingReasonName: causeName,
  }
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-piggy', (call) => pageOfList(littersOf(call), call.query))
  farm.get('/api/pig-piggy/pagePigPiggySum', (call) => ({ data: headCount(littersOf(call)) }))

  farm.get('/api/pig-piggy/transfer-new', (call) => {
    const { startTime, endTime, earNumberOut, earNumberIn } = call.query
    const rows = fosterings(call).filter(
      (row) =>
        isBetween(row.transferDate, startTime, endTime) &&
        contains(row.pigEarNumberOut, earNumberOut) &&
        contains(row.pigEarNumberIn, earNumberIn),
    )
    return pageOfRows(
      newestFirst(rows, (row) => row.transferDate),
      call.query,
    )
  })

  farm.post<FosteringForm>('/api/pig-piggy/transfer-new', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    // Needs the exact ear number, unlike the list's filter, and refuses at once when no nursing
    // sow bears it.
    const sowNamed = (name?: string) =>
      nursingSows(herd).find(({ earNumber }) => earNumber === name) ?? refuse('哺乳母猪不存在')
    const [from, to] = [sowNamed(body.pigEarNumberOut), sowNamed(body.pigEarNumberIn)]
    const transferNumber = Number(body.transferNumber)
    // Comparing objects is enough, because both names are looked up among the same herd's pigs.
    if (from === to) refuse('转出母猪与转入母猪不能相同')
    // Written as a negation so that NaN, which a missing or non-numeric value becomes, is refused
    // along with zero and negatives.
    if (!(transferNumber > 0)) refuse('寄养头数不正确')
    // Only the form of four, two and two digits passes, so a value with a time of day is refused,
    // and so is a missing one.
    if (!/^\d{4}-\d\d-\d\d$/.test(body.transferDate)) refuse('寄养日期不正确')
    // Has to come first, as it is the step that can refuse: the receiving sow and the record are
    // untouched until the piglets are known to be there. The two calls together keep the herd's
    // total unchanged.
    takePiglets(from, transferNumber)
    addPiglets(to, transferNumber)
    fosterings(call).push({
      transferDate: body.transferDate,
      pigEarNumberOut: from.earNumber,
      pigEarNumberIn: to.earNumber,
      transferNumber,
      operatorName: herd.nameOf(body.operatorId),
      remark: body.remark,
    })
  })

  farm.get('/api/pig-piggy-leave/event-refactor', (call) => {
    const { startTime, endTime, earNumber, leaveType } = call.query
    const found = pigletLeaves(call).filter(
      ({ date, from, type }) =>
        isBetween(date, startTime, endTime) && contains(from, earNumber) && is(type, leaveType),
    )
    const rows = newestFirst(found, ({ date }) => date).map((leave) => describeLeave(herdOf(call), leave))
    return pageOfRows(rows, call.query)
  })

  farm.get('/api/pig-piggy-leave/detail/:id', (call) =>
    describeLeave(herdOf(call), byId(pigletLeaves(call), call.params.id)),
  )

  farm.post<PigletLeaveForm>('/api/pig-piggy-leave/leave-refactor', (call) => {
    const [herd, { body }] = [herdOf(call), call]
    // The form's `pigId` is the litter's id, so it is compared with `litterIdOf` and not with the
    // sow's own id: 9000012 finds sow 12.
    const sow =
      nursingSows(herd).find((one) => litterIdOf(one) === Number(body.pigId)) ?? refuse('哺乳记录不存在')
    // Read now because the departure keeps the house of this moment, and the parity marks which
    // litter the piglets came from.
    const { parity, pigHouseId } = sow.state
    takePiglets(sow, Number(body.number))
    recordDeparture(
      call,
      pigletLeaves(call),
      body,
      {
        stage: 'suckling',
        date: body.leaveTime,
        pigHouseId,
        type: Number(body.type),
        from: sow.earNumber,
        dayAge: body.leaveAge,
        cause: body.leavingReason,
      },
      {
        type: ' PIG_PIGGY_LEAVE',
        // Undoing is possible only while the sow still nurses the same litter. With another parity
        // the piglets would be added to a later litter, and after nursing to none at all.
        allowed: () => nursingSows(herd).includes(sow) && sow.state.parity === parity,
        // Adds to the current count instead of restoring the old state, so changes made in between
        // survive. If 2 of 12 leave and 1 more is then fostered away, 9 remain and undoing gives
        // 11.
        undo: () => addPiglets(sow, Number(body.number)),
      },
    )
  })
})
