// Fattening pigs that go on to breed. Each gets a record, which can be withdrawn until she has another event.
import dayjs from 'dayjs'
import type { PigPorkToReserveForm } from '@/network/http/farm-api/production/fattening.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { contains, now, pageOfList, removeById } from '../../core/helpers'
import { earNumbersFrom } from '../entry/entry.handlers'
import { canRollBack, enterPig } from '../herd/events'
import { countFrom } from '../herd/groups'
import { describePlace, freePensFrom, placeOf } from '../herd/houses'
import { herdOf } from '../herd/index'
import type { Herd } from '../herd/model'
import { stockMovements } from '../herd/stock-movements'
import { newestFirst } from '../herd/young-leaves'
import { fatteningRecords, groupOfStock, reserveOf } from './records'

/**
 * Under this rule the form gives a first ear number and a count; under another one it lists the
 * pigs one by one.
 */
const COUNTED = 1
const BRED_ON_THE_FARM = 1

const placeFor = (herd: Herd, row: Pick<PigPorkToReserveForm, 'inHouseId' | 'inHouseColumnsId'>) =>
  placeOf(herd, row.inHouseId, row.inHouseColumnsId) ?? refuse('请选择转入栋舍')

/**
 * Gives an ear number and a place for each pig without changing the herd, so the caller can still
 * refuse the move.
 */
function newcomers(herd: Herd, form: PigPorkToReserveForm, count: number) {
  if (form.rule !== COUNTED)
    return form.itemList.map((row) => ({ earNumber: row.earNumber, to: placeFor(herd, row) }))
  const first = placeFor(herd, form)
  // With a pen chosen, the pigs take free pens from that one on, one pen each. With none chosen,
  // they share the place and have no pen. The check below keeps the last pigs from running past
  // the end of the free pens.
  const pens = first.penId ? freePensFrom(herd, first) : undefined
  if (pens && pens.length < count) refuse('空闲栏位不足')
  return earNumbersFrom(form.firstEarNumber ?? '', count).map((earNumber, index) => ({
    earNumber,
    to: { ...first, penId: pens?.[index]?.id },
  }))
}

/**
 * Finds the first value that already occurred earlier: 5, 7, 5 gives 5. Empty values are skipped,
 * so pigs without a pen do not clash with each other.
 */
const repeated = <Value>(values: Value[]) =>
  values.find((value, index) => value && values.indexOf(value) < index)

/**
 * The checks come before the loop because the loop changes herd, group and records pig by pig; a
 * refusal halfway would leave part of the move behind.
 */
function moveToReserve(call: Call<PigPorkToReserveForm>) {
  const [herd, { reserves }, { body }] = [herdOf(call), fatteningRecords(call), call]
  const { transferDate: date, operatorId, remark } = body
  const { toReserve } = stockMovements(call)
  const group = groupOfStock(herd, body.pigPorkStockId)
  const count = countFrom(group, body.rule === COUNTED ? body.num : body.number)
  const pigs = newcomers(herd, body, count)
  // Matters most for the listed form, where the number stated and the length of the list come
  // separately.
  if (pigs.length !== count) refuse('转后备数与耳号数量不一致')
  // The set reduces the herd's own ear numbers to one each, so a repeat found here must involve
  // one of the new pigs.
  const known = repeated([
    ...new Set(herd.pigs.map((pig) => pig.earNumber)),
    ...pigs.map((pig) => pig.earNumber),
  ])
  if (known) refuse(`耳号${known}已存在`)
  if (repeated(pigs.map(({ to }) => to.penId))) refuse('栏位不能重复')

  const [type, variety] = [Number(body.type), String(body.variety)]
  const dayAge = dayjs(date).diff(group.birthDate, 'day')
  for (const { earNumber, to } of pigs) {
    const pig = enterPig(
      herd,
      { earNumber, type, variety, approachType: BRED_ON_THE_FARM },
      { date, dayAge, operatorId, remark, to },
    )
    // `reserveOf` reads the place from the pig's state, so it has to run after `enterPig`. The
    // group's own place is where she came from.
    const [record, out] = [reserveOf(call, pig), describePlace(herd, group)]
    group.number--
    toReserve.push({ id: record.id, date })
    reserves.push({
      ...record,
      remark,
      transferDate: date,
      outGroupName: group.name,
      outHouseName: out.pigHouse,
      outHouseColumnsCode: out.pigColumnsCode,
      createTime: now(),
      operatorName: herd.nameOf(operatorId),
    })
    // Filed under the record's id, by which the list asks `canRollBack`.
    herd.withdrawals.set(record.id, {
      type: 'PIG_PORK_TO_RESERVE',
      // Entering the herd must account for exactly one event. A second one means that she has a
      // history of her own, and the move can no longer be withdrawn.
      allowed: () => pig.state.present && herd.events.filter((event) => event.pig === pig).length === 1,
      // Takes back all that the loop did for this pig: her events, the pig, both records and the
      // one head taken from the group.
      undo() {
        herd.events = herd.events.filter((event) => event.pig !== pig)
        removeById(herd.pigs, pig.id)
        removeById(reserves, record.id)
        removeById(toReserve, record.id)
        group.number++
      },
    })
  }
}

export default defineHandlers(({ farm }) => {
  farm.post('/api/pigPorkToReserve/event', (call) => {
    const { body } = call
    // Whether a row can be withdrawn changes with the pig's later events, so it is worked out on
    // each request and added to a copy, not stored.
    const rows = newestFirst(fatteningRecords(call).reserves, (row) => row.transferDate)
      .filter(
        (row) => contains(row.outGroupName, body.outGroupName) && contains(row.earNumber, body.earNumber),
      )
      .map((row) => ({ ...row, allowedRollBack: canRollBack(herdOf(call), row.id) }))
    return pageOfList(rows, body)
  })
  farm.post('/api/pigPorkToReserve/add', moveToReserve)
})
