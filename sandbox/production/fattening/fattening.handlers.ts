// The fattening groups: their archive, and how pigs enter them, move between them and leave.
import { hasValue } from '@/common/values'
import type {
  PigPorkEntryForm,
  PigPorkLeaveForm,
  PigPorkLeaveRecord,
  PigPorkTransferGroupForm,
} from '@/network/http/farm-api/production/fattening.types'
import type { HouseTransferForm } from '@/network/http/farm-api/production/nursery.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, is, pageOfList, pageOfRows } from '../../core/helpers'
import { chosenGroup, countFrom, findGroup, moveBetween, transferHouse } from '../herd/groups'
import { describePlace, placeOf } from '../herd/houses'
import { herdOf } from '../herd/index'
import { DUE, type Herd } from '../herd/model'
import { stockMovements } from '../herd/stock-movements'
import { breedName, daysSince } from '../herd/views'
import {
  describeDeparture,
  inPeriod,
  newestFirst,
  optionalAmount,
  recordDeparture,
  type Departure,
} from '../herd/young-leaves'
import { entryOf, fatteningRecords, groupTransferOf, stockRows } from './records'

/**
 * Serves both the stock archive and the entry list, so a row needs just a house id and a day age
 * beside the group's name. Both age limits are inclusive: 70 to 100 keeps a row aged 70 and one
 * aged 100. A missing lower limit counts as 0, and a missing upper limit is not tested.
 */
const matches = (
  query: Call['query'],
  name: string,
  { pigHouseId, dayAge }: { pigHouseId?: number; dayAge: number },
) =>
  contains(name, query.pigGroupName) &&
  is(pigHouseId, query.pigHouseId) &&
  dayAge >= Number(query.dayAgeStart ?? 0) &&
  (!hasValue(query.dayAgeEnd) || dayAge <= Number(query.dayAgeEnd))

/**
 * The list, its head count and the list of groups due for sale start from these same rows, so the
 * three agree for one query.
 */
const archiveOf = (call: Call) => stockRows(call).filter((row) => matches(call.query, row.groupName, row))

/**
 * A stored departure keeps the group's name in `from` and the day in `date`; the client gets them
 * as `pigGroupName` and `leaveTime`. The fields named here follow the spread and so win over
 * shared ones of the same name.
 */
function describeLeave(herd: Herd, leave: Departure): PigPorkLeaveRecord {
  const { pigHouse, pigColumnsCode, position } = describePlace(herd, leave)
  const { from: pigGroupName, date: leaveTime, type, unitPrice } = leave
  return {
    ...describeDeparture(herd, leave).shared,
    pigHouse,
    pigColumnsCode,
    position,
    pigGroupName,
    leaveTime,
    type,
    unitPrice,
  }
}

function enter(call: Call<PigPorkEntryForm>) {
  const [herd, { entries }, { body }] = [herdOf(call), fatteningRecords(call), call]
  // Zero, a missing count and text that is no number all end in a refusal, so the division by
  // `number` below cannot be by zero.
  const number = Number(body.number) || refuse('数量必须大于0')
  const birthDate = body.birthDate ?? refuse('请选择出生日期')
  const [date, type, weight] = [body.approachTime, Number(body.approachType), optionalAmount(body.weight)]
  // The form's weight is for the whole lot: 2600 for 100 pigs gives an average of 26. Without it
  // the average is estimated from age: 100 days give 0.85 * 100 - 34 = 51, and 40 days give 0,
  // which is raised to the floor of 2.
  const group = chosenGroup(
    herd,
    { name: body.pigGroupName },
    {
      ...(placeOf(herd, body.pigHouseId, body.pigHouseColumnsId) ?? refuse('请选择栋舍')),
      stage: 'fattening',
      birthDate,
      entryDate: date,
      avgWeight: Math.round(weight ? weight / number : Math.max(2, daysSince(birthDate) * 0.85 - 34)),
    },
  )
  // The count is set, not added to, and has to be in place before `entryOf` copies it into the
  // entry record.
  group.number = number
  stockMovements(call).entries.push({ stage: 'fattening', date, pigHouseId: group.pigHouseId, type, number })
  entries.push({
    ...entryOf(herd, group),
    approachType: type,
    varietyName: breedName(body.variety),
    weight,
    remark: body.remark,
  })
}

function leave(call: Call<PigPorkLeaveForm>) {
  const [{ leaves }, { body }] = [fatteningRecords(call), call]
  const group = findGroup(herdOf(call), body.pigGroupId)
  if (group.stage !== 'fattening') refuse('该猪群不是肥猪群')
  const number = countFrom(group, body.number)
  // The name is kept as `from` because `stockRows` later finds a group's losses by that name, not
  // by its id.
  const { stage, pigHouseId, penId, name: from } = group
  const about = { date: body.leaveTime, type: Number(body.type), unitPrice: optionalAmount(body.unitPrice) }
  // `number` was settled against the group's count before this line changes it. The undo adds back
  // the same figure: 30 out of 200 leaves 170, and withdrawing the departure brings it to 200
  // again.
  group.number -= number
  recordDeparture(
    call,
    leaves,
    body,
    { ...about, stage, pigHouseId, penId, from },
    { type: ' PIG_PORK_LEAVE', undo: () => void (group.number += number) },
  )
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-pork-stock', (call) => pageOfList(archiveOf(call), call.query))
  // Adds up all the rows that match the query, not just those of the page on show.
  farm.get('/api/pig-pork-stock/pageSum', (call) => ({
    data: archiveOf(call).reduce((sum, { porkNumber }) => sum + porkNumber, 0),
  }))
  // The age limit is the one `stockRows` uses to work out `goOutDate`, so the two have to change
  // together.
  farm.get('/api/pig-pork-stock/wantGoOut', (call) =>
    pageOfList(
      archiveOf(call).filter(({ dayAge }) => dayAge >= DUE.sale),
      call.query,
    ),
  )

  farm.get('/api/pig-pork/event', (call) => {
    // An entry's `dayAge` is the age on the day of entry, so the age limits in the query mean
    // something else here than in the archive, where the age is today's.
    const rows = newestFirst(fatteningRecords(call).entries, (row) => row.approachTime)
    return pageOfList(
      rows.filter((row) => matches(call.query, row.pigGroupName, row)),
      call.query,
    )
  })
  farm.post('/api/pig-pork', enter)

  farm.get('/api/pig-pork-transfer-house', (call) => {
    const moves = fatteningRecords(call).houseTransfers.filter((row) =>
      contains(row.pigGroupName, call.query.pigGroupName),
    )
    return pageOfRows(
      inPeriod(moves, call.query, (row) => row.transferDate),
      call.query,
    )
  })
  farm.post<HouseTransferForm>('/api/pig-pork-transfer-house', (call) => {
    // `transferHouse` hands back the row for the history, which is stored as it is.
    fatteningRecords(call).houseTransfers.push(transferHouse(herdOf(call), call.body))
  })

  farm.get('/api/pig-pork-transfer-groups', (call) => {
    const { query } = call
    const moves = fatteningRecords(call).groupTransfers.filter(
      (row) =>
        contains(row.outPigGroupName, query.outPigGroupName) &&
        contains(row.inPigGroupName, query.inPigGroupName),
    )
    return pageOfRows(
      inPeriod(moves, query, (row) => row.transferDate),
      query,
    )
  })
  farm.post<PigPorkTransferGroupForm>('/api/pig-pork-transfer-groups', (call) => {
    const [herd, { groupTransfers }, { body }] = [herdOf(call), fatteningRecords(call), call]
    const [from, to] = [findGroup(herd, body.outPigGroupId), findGroup(herd, body.inPigGroupId)]
    const num = countFrom(from, body.num)
    // The count is settled against the group that gives the pigs before they are moved, as in
    // `leave`.
    moveBetween(from, to, num)
    // The group and house names are written into the row at this moment, so a later move of either
    // group leaves the history as it was.
    groupTransfers.push({
      ...groupTransferOf(herd, from, to),
      transferDate: body.transferDate,
      num,
      operatorName: herd.nameOf(body.operatorId),
      remark: body.remark,
    })
  })

  farm.get('/api/pig-pork-leave/event', (call) => {
    const { query } = call
    // The search runs on the stored departures, before `describeLeave` renames their fields; hence
    // `from` and `type` here, though the query speaks of the group's name and the leave type.
    const rows = inPeriod(fatteningRecords(call).leaves, query, ({ date }) => date)
      .filter(({ from, type }) => contains(from, query.pigGroupName) && is(type, query.leaveType))
      .map((row) => describeLeave(herdOf(call), row))
    return pageOfList(rows, query)
  })
  farm.get('/api/pig-pork-leave/detail/:id', (call) =>
    describeLeave(herdOf(call), byId(fatteningRecords(call).leaves, call.params.id)),
  )
  farm.post('/api/pig-pork-leave', leave)
})
