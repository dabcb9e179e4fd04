// Breeding pigs sent to another farm, where each joins the herd under a new id.
import type { FarmTransfer, FarmTransferForm } from '@/network/http/farm-api/production/transfers.types'
import { directory, FARM } from '../../accounts/directory'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, contains, daysAgo, isBetween, now, pageOfRows, removeById, times } from '../../core/helpers'
import { defineFarmState, type FarmCall } from '../farm-state'
import { canRollBack, findPig } from '../herd/events'
import { describePlace, freePensFrom, occupantOf, placeOf } from '../herd/houses'
import { herdOf } from '../herd/index'
import { SEX, type Herd, type Place } from '../herd/model'
import { newestFirst } from '../herd/young-leaves'

/**
 * Resolves the names that a record keeps as text. An unknown target farm is refused here, before
 * `send` opens its herd.
 */
function farmsOf({ world, farmId }: FarmCall, targetId: unknown) {
  const { farms, companies } = directory(world)
  const target = byId(farms, targetId, '转入场地不存在')
  return {
    outFarm: byId(farms, farmId).name,
    inFarm: target.name,
    inCompany: byId(companies, target.companyId).name,
  }
}

/**
 * Only the breeding farm starts with records: a boar 12 days ago, then sows 21 and 30 days ago.
 */
export const farmTransfers = defineFarmState((herd, call) =>
  times(call.farmId === FARM.breeding ? 3 : 0, (index): FarmTransfer => ({
    ...farmsOf(call, FARM.branch),
    id: herd.nextId(),
    pigType: index ? SEX.sow : SEX.boar,
    earNumber: `Z500${index + 1}`,
    changeFarmTime: daysAgo(12 + index * 9),
    createTime: `${daysAgo(12 + index * 9)} 10:05:00`,
    outHouse: index ? '后备一舍' : '公猪站',
    outColCode: index ? undefined : '8',
    inHouse: index ? '后备一舍' : '公猪站',
    operatorName: herd.nameOf(1),
    remark: index ? undefined : '补充分场种公猪',
  })),
)

/** A place for each pig of the list. */
function placesFor(target: Herd, form: FarmTransferForm): Place[] {
  // Without a pen id this yields a place in the house alone.
  const placeIn = (penId?: unknown) => placeOf(target, form.inHouseId, penId) ?? refuse('请选择转入栋舍')
  // Given a first pen, the pigs fill the free pens from there on in list order. Otherwise each
  // entry names its own pen, or none.
  const inOrder = form.firstColId ? freePensFrom(target, placeIn(form.firstColId)) : undefined
  if (inOrder && inOrder.length < form.list.length) refuse('空闲栏位不足')
  const places = form.list.map((entry, index) => placeIn(inOrder?.[index]?.id ?? entry.houseColumnsInId))
  // Pigs placed in a house without a pen drop out here, so any number of them may share it.
  const pens = places.flatMap(({ penId }) => penId ?? [])
  // A set keeps each pen once, so it is smaller than the list when a pen repeats: pens 7, 7 and 8
  // give 2 against 3.
  if (new Set(pens).size < pens.length) refuse('同一栏位不能转入多头猪只')
  if (pens.some((penId) => occupantOf(target, penId))) refuse('该栏位已有猪只')
  return places
}

function send(call: Call<FarmTransferForm>) {
  const [herd, records, { body }] = [herdOf(call), farmTransfers(call), call]
  const farms = farmsOf(call, body.inFarmId)
  const target = herdOf({ world: call.world, farmId: Number(body.inFarmId) })
  if (target === herd) refuse('转入场地不能与转出场地相同')
  const moves = placesFor(target, body).map((to, index) => ({
    to,
    pig: findPig(herd, body.list[index]?.pigBreedingId),
  }))
  // A loop of its own, so that all pigs are checked before the first one moves and a refusal
  // leaves both herds as they were.
  for (const { pig } of moves) if (!pig.state.present) refuse(`猪只${pig.earNumber}已离场`)

  for (const { pig, to } of moves) {
    const before = pig.state
    // Kept under a name because the undo check below compares against this very object.
    const arrivedState = { ...before, ...to }
    // A separate pig with its own id and state, so later events at either farm don't alter the
    // other's copy.
    const arrival = { ...pig, id: herd.nextId(), sourceFarm: farms.outFarm, state: arrivedState }
    const [left, entered, id] = [describePlace(herd, before), describePlace(target, to), herd.nextId()]
    // The pig stays in its old herd, marked as gone, which lets undoing bring the same object back
    // under its old id.
    pig.state = { ...before, present: false }
    target.pigs.push(arrival)
    records.push({
      ...farms,
      id,
      pigType: pig.type,
      earNumber: pig.earNumber,
      changeFarmTime: body.changeFarmTime,
      createTime: now(),
      outHouse: left.pigHouse,
      outColCode: left.pigColumnsCode,
      inHouse: entered.pigHouse,
      inColCode: entered.pigColumnsCode,
      operatorName: herd.nameOf(body.operatorId),
      remark: body.remark,
    })
    // Filed under the record's id, which is the one the list passes to `canRollBack`.
    herd.withdrawals.set(id, {
      type: 'PIG_CHANGE_FARM',
      // Holds as long as nothing has replaced the state since arrival. Updates that put a new
      // object there, as `addPiglets` does, end the chance to undo.
      allowed: () => arrival.state === arrivedState,
      undo() {
        removeById(target.pigs, arrival.id)
        removeById(records, id)
        // The old pen may have been given to another pig in the meantime. The pig then returns to
        // its house without a pen, so that no pen ends up with two.
        pig.state = before.penId && occupantOf(herd, before.penId) ? { ...before, penId: undefined } : before
      },
    })
  }
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/pig-breeding-change-farm/event', (call) => {
    const { earNumber, startChangeFarmTime, endChangeFarmTime } = call.query
    const rows = newestFirst(farmTransfers(call), (row) => row.changeFarmTime)
      .filter(
        (row) =>
          contains(row.earNumber, earNumber) &&
          isBetween(row.changeFarmTime, startChangeFarmTime, endChangeFarmTime),
      )
      .map((row) => ({ ...row, allowedRollBack: canRollBack(herdOf(call), row.id) }))
    return pageOfRows(rows, call.query)
  })
  farm.post('/api/pig-breeding-change-farm', send)
})
