// The nursery's groups: their archive, and how pigs enter them, move between them and leave.
import dayjs from 'dayjs'
import { approachType, lookUp } from '@/common/code-tables'
import { formatDate } from '@/common/dates'
import type {
  GroupTransferForm,
  HouseTransferForm,
  NurseryEntryForm,
  NurseryLeaveForm,
  PigChildGroup,
  PigChildOutRecord,
  ToFatteningForm,
} from '@/network/http/farm-api/production/nursery.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, is, pageOfList, pageOfRows, removeById } from '../../core/helpers'
import { canRollBack } from '../herd/events'
import { chosenGroup, countFrom, findGroup, groupEntries, moveBetween, transferHouse } from '../herd/groups'
import { placeOf } from '../herd/houses'
import { herdOf } from '../herd/index'
import type { Herd } from '../herd/model'
import { headCount, stockMovements, type Movement } from '../herd/stock-movements'
import {
  describeDeparture,
  inPeriod,
  optionalAmount,
  recordDeparture,
  type Departure,
} from '../herd/young-leaves'
import { entryInto, fatteningInto, nurseryRecords } from './records'

/**
 * The approachType code that moveToFattening gives to its stock movement.
 */
const BRED_ON_THE_FARM = 1

/**
 * Takes its optional name filter from the query and returns every matching group, so the list can
 * page it and the sum can add it up.
 */
const archiveOf = (call: Call): PigChildGroup[] =>
  groupEntries(herdOf(call), 'nursery', call.query.pigGroupName).map((group) => ({
    groupId: group.id,
    groupName: group.name,
    pigHouseName: group.pigHouseName,
    pigColumnsCode: group.pigHouseColumnsCode,
    position: group.position,
    number: group.number,
    ageDate: group.dayAge,
  }))

/**
 * Gives the type of leave twice, as a name to show and as the code behind it.
 */
function describeLeave(herd: Herd, leave: Departure): PigChildOutRecord {
  const { shared, typeName, causeName } = describeDeparture(herd, leave)
  return {
    ...shared,
    outDate: leave.date,
    pigGroupName: leave.from,
    dayAge: leave.dayAge,
    outType: typeName,
    outTypeValue: leave.type,
    deathCause: causeName,
  }
}

/**
 * An empty weight or price stays undefined, so that it is not shown as 0.
 */
const notesOf = (herd: Herd, body: NurseryEntryForm | ToFatteningForm) => ({
  weight: optionalAmount(body.weight),
  price: optionalAmount(body.price),
  operatorName: herd.nameOf(body.operatorId),
  remark: body.remark,
})

/**
 * Brings pigs in from outside the fattening chain: settles the group, raises its count, and then
 * writes both a stock movement for the dashboards and an entry for the nursery's own list.
 */
function enter(call: Call<NurseryEntryForm>) {
  const [herd, { entries }, { body }] = [herdOf(call), nurseryRecords(call), call]
  // Zero, empty and non-numeric counts are refused here, before the count serves as a divisor for
  // the average weight.
  const number = Number(body.number) || refuse('数量必须大于0')
  // The third argument is built before chosenGroup runs, so a missing house is refused even when
  // the form names a group by id. The average weight is the total over the heads, 216 for 30
  // giving 7; without a weight it is estimated from the age, 30 days giving 30 × 0.36, rounded to
  // 11.
  const group = chosenGroup(
    herd,
    { id: body.pigGroupId, name: body.pigGroupName },
    {
      ...(placeOf(herd, body.pigHouseId, body.pigHouseColumnsId) ?? refuse('请选择栋舍')),
      stage: 'nursery',
      birthDate: formatDate(dayjs(body.inDate).subtract(Number(body.dayAge), 'day')),
      entryDate: body.inDate,
      avgWeight: Math.round(Number(body.weight) / number || Number(body.dayAge) * 0.36),
    },
  )
  const [date, type] = [body.inDate, Number(body.inType)]
  // The heads are added here because the particulars passed to chosenGroup hold no count.
  group.number += number
  // The house is read from the group and not from the form, so the movement is booked where the
  // group really stands.
  stockMovements(call).entries.push({ stage: 'nursery', date, pigHouseId: group.pigHouseId, type, number })
  // Stores the type as a code, since the list filters by code and turns it into a name only
  // afterwards.
  entries.push({ ...entryInto(herd, group), ...notesOf(herd, body), inDate: date, type, number })
}

/**
 * Moves heads from a nursery group to a fattening group, and writes a stock movement, a nursery
 * record and a withdrawal that can reverse all of it.
 */
function moveToFattening(call: Call<ToFatteningForm>) {
  const [herd, { toFattening }, { body }] = [herdOf(call), nurseryRecords(call), call]
  const from = findGroup(herd, body.childGroupId)
  const number = countFrom(from, body.number)
  // The birth date and average weight come from the nursery group, so the pigs' age carries on,
  // while the entry date is the day of this move.
  const to = chosenGroup(
    herd,
    { id: body.fatGroupId, name: body.fatGroupName },
    {
      ...(placeOf(herd, body.fatHouseId, body.fatHouseColumnsId) ?? refuse('请选择转入栋舍')),
      stage: 'fattening',
      birthDate: from.birthDate,
      entryDate: body.fatDate,
      avgWeight: from.avgWeight,
    },
  )
  moveBetween(from, to, number)

  // One id joins the record to its withdrawal; the list passes it to canRollBack for each row.
  const id = herd.nextId()
  const { entries } = stockMovements(call)
  // Kept in a constant because the undo has to find this very object among the entries again. It
  // counts as an entry into fattening, and fromNursery marks it as a loss to the nursery too, so
  // no separate nursery leave is written.
  const entry: Movement = {
    stage: 'fattening',
    date: body.fatDate,
    pigHouseId: to.pigHouseId,
    type: BRED_ON_THE_FARM,
    number,
    fromNursery: true,
  }
  entries.push(entry)
  toFattening.push({
    ...fatteningInto(herd, to),
    ...notesOf(herd, body),
    id,
    fatDate: body.fatDate,
    childGroup: from.name,
    number,
  })
  // Registered last, once the heads, the movement and the record that it reverses are all in
  // place.
  herd.withdrawals.set(id, {
    type: ' PIG_CHILD_TO_FAT',
    // Asked anew at each call, against the group's count at that moment. After 30 heads were moved
    // in, the move can be taken back while 30 or more remain, but not once the group is down to
    // 25.
    allowed: () => to.number >= number,
    undo() {
      // The same move with the groups swapped; the record and the stock movement then go as well,
      // so lists and dashboards agree again.
      moveBetween(to, from, number)
      removeById(toFattening, id)
      entries.splice(entries.indexOf(entry), 1)
    },
  })
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-child/list', (call) => pageOfList(archiveOf(call), call.query))
  // Adds up the whole archive and not one page of it, so the total does not depend on paging.
  farm.get('/api/pig-child/pigChildSum', (call) => ({ data: headCount(archiveOf(call)) }))
  farm.get('/api/pig-weaned/getFatPigGroupNo', (call) =>
    pageOfRows(groupEntries(herdOf(call), 'fattening', call.query.name), call.query),
  )

  farm.get('/api/pigChildTurnGroup/list', (call) => {
    const { query } = call
    // The period is applied first, which also sorts the rows newest first; the filters by name
    // keep that order.
    const rows = inPeriod(nurseryRecords(call).groupTransfers, query, (row) => row.turnDate).filter(
      (row) => contains(row.outGroupName, query.outGroupName) && contains(row.inGroupName, query.inGroupName),
    )
    return pageOfRows(rows, query)
  })
  farm.post<GroupTransferForm>('/api/pigChildTurnGroup/turnGroup', (call) => {
    const [herd, { groupTransfers }, { body }] = [herdOf(call), nurseryRecords(call), call]
    // Both groups are looked up before a head is moved, so an unknown target cannot leave the
    // source short.
    const [from, to] = [findGroup(herd, body.outGroupId), findGroup(herd, body.inGroupId)]
    const number = countFrom(from, body.number)
    moveBetween(from, to, number)
    // Keeps the names as they are at this moment and not the ids. No stock movement is written
    // here, since the pigs change groups without a new entry or leave.
    groupTransfers.push({
      turnDate: body.turnDate,
      number,
      outGroupName: from.name,
      inGroupName: to.name,
      operatorName: herd.nameOf(body.operatorId),
      remark: body.remark,
    })
  })

  farm.get('/api/pig-child-transfer-house', (call) => {
    const rows = inPeriod(nurseryRecords(call).houseTransfers, call.query, (row) => row.transferDate)
    return pageOfRows(
      rows.filter((row) => contains(row.pigGroupName, call.query.pigGroupName)),
      call.query,
    )
  })
  farm.post<HouseTransferForm>('/api/pig-child-transfer-house', (call) => {
    nurseryRecords(call).houseTransfers.push(transferHouse(herdOf(call), call.body))
  })

  farm.post('/api/pig-child-in/list', (call) => {
    const { body } = call
    // Filters by the type's code first and only then swaps it for its name in inType; the code
    // itself is left out of the row.
    const rows = inPeriod(nurseryRecords(call).entries, body, (row) => row.inDate)
      .filter(
        (row) =>
          contains(row.pigGroupName, body.pigGroupName) &&
          is(row.pigHouseId, body.pigHouseId) &&
          is(row.type, body.inType),
      )
      .map(({ type, ...row }) => ({ ...row, inType: lookUp(approachType, type) }))
    return pageOfRows(rows, body)
  })
  farm.post('/api/pig-child-in/add', enter)

  farm.post('/api/pig-child-to_fat/list', (call) => {
    const { body } = call
    // Whether a move can be rolled back is worked out for each request and not stored, because the
    // groups' counts go on changing.
    const rows = inPeriod(nurseryRecords(call).toFattening, body, (row) => row.fatDate)
      .filter((row) => contains(row.childGroup, body.childGroup) && contains(row.fatGroup, body.fatGroup))
      .map((row) => ({ ...row, allowedRollBack: canRollBack(herdOf(call), row.id) }))
    return pageOfRows(rows, body)
  })
  farm.post('/api/pig-child-to_fat/add', moveToFattening)

  farm.post('/api/pig-child-out/list', (call) => {
    const { body } = call
    // The rows are filtered as stored departures, by codes and ids, and described only afterwards,
    // as the described row no longer has the house id.
    const rows = inPeriod(nurseryRecords(call).leaves, body, (leave) => leave.date)
      .filter(
        (leave) =>
          contains(leave.from, body.pigGroupName) &&
          is(leave.pigHouseId, body.pigHouseId) &&
          is(leave.type, body.outType),
      )
      .map((leave) => describeLeave(herdOf(call), leave))
    return pageOfRows(rows, body)
  })
  farm.get('/api/pig-child-out/detail/:id', (call) =>
    describeLeave(herdOf(call), byId(nurseryRecords(call).leaves, call.params.id)),
  )
  farm.post<NurseryLeaveForm>('/api/pig-child-out/add', (call) => {
    const [{ leaves }, { body }] = [nurseryRecords(call), call]
    const group = findGroup(herdOf(call), body.pigGroupId)
    const number = countFrom(group, body.number)
    // Comes before recordDeparture, which does not touch the group. The undo adds the same number
    // back to the same group object, so a leave of 5 from 40 goes to 35 and returns to 40 if
    // nothing else has changed.
    group.number -= number
    recordDeparture(
      call,
      leaves,
      body,
      {
        stage: 'nursery',
        date: body.outDate,
        pigHouseId: group.pigHouseId,
        type: Number(body.outType),
        from: group.name,
        dayAge: body.outDayAge,
        cause: body.deathCause,
      },
      { type: ' PIG_CHILD_OUT', undo: () => void (group.number += number) },
    )
  })
})
