// Breeding pigs moved within their farm.
import type { Id } from '@/common/values'
import type {
  MovedPig,
  PenMove,
  PenMovesIntoHouse,
  PenTreeNode,
  PigTransfer,
  PigTransferDetail,
} from '@/network/http/farm-api/production/transfers.types'
import { defineHandlers, refuse, type Call } from '../../core/handlers'
import { byId, cycle, daysAgo, now, pageOfList } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { findPig, movePig } from '../herd/events'
import { describePlace, occupantOf, pensOf, placeOf } from '../herd/houses'
import { herdOf } from '../herd/index'
import { HOUSE, type Herd, type Pig, type Place } from '../herd/model'
import { presentPigs } from '../herd/views'

/**
 * Stored as a record's `type`, telling which of the three requests made the move: whole house, by
 * pig, or by pen.
 */
const WAY = { house: 1, earNumber: 2, stall: 3 }

/**
 * Copies names and codes as text, so a record keeps showing the places as they were at the time of
 * the move.
 */
function movedPig(herd: Herd, pig: Pig, from: Place, to: Place): MovedPig {
  const [left, entered] = [describePlace(herd, from), describePlace(herd, to)]
  return {
    earNumber: pig.earNumber,
    outHouseType: left.pigHouseType,
    outHouseName: left.pigHouse,
    outColCode: left.pigColumnsCode,
    inHouseType: entered.pigHouseType,
    inHouseName: entered.pigHouse,
    inColCode: entered.pigColumnsCode,
  }
}

/**
 * The house shown for the whole record is the one the first pig entered, and an empty list leaves
 * it undefined.
 */
const recordOf = (herd: Herd, type: number, createTime: string, list: MovedPig[]) => ({
  id: herd.nextId(),
  type,
  createTime,
  houseName: list[0]?.inHouseName,
  cnt: list.length,
  list,
})

/** Newest first. The sows of each gestation house came from a mating house. */
export const pigTransfers = defineFarmState((herd) => {
  const ofType = (wanted: number) => herd.houses.filter(({ type }) => type === wanted)
  const origins = ofType(HOUSE.mating)
  // Without a mating house there is no origin to name, so no records are seeded. Otherwise each
  // gestation house gets one record with up to three of its sows, dated 1, 3, 5 days ago and so
  // on, which keeps the list newest first.
  return (origins.length ? ofType(HOUSE.gestation) : []).map((house, index) => {
    const sows = presentPigs(herd).filter(({ state }) => state.pigHouseId === house.id)
    const from = { pigHouseId: cycle(origins, index).id }
    const list = sows.slice(0, 3).map((sow) => movedPig(herd, sow, from, sow.state))
    return recordOf(
      herd,
      cycle([WAY.earNumber, WAY.stall], index),
      `${daysAgo(1 + index * 2)} 09:20:00`,
      list,
    )
  })
})

/** Moves all the pigs or none. */
function transfer(call: Call<unknown>, type: number, asked: { pigId: Id; to: Place }[]) {
  const [herd, records] = [herdOf(call), pigTransfers(call)]
  const moves = asked.map(({ pigId, to }) => ({ pig: findPig(herd, pigId), to }))
  // Checks the whole request before anything changes. A pen counts as taken even if its pig is to
  // leave it in the same request, so two pigs cannot swap pens in one go.
  for (const { pig, to } of moves) {
    if (!pig.state.present) refuse(`猪只${pig.earNumber}已离场`)
    if (to.penId && occupantOf(herd, to.penId)) refuse('该栏位已有猪只')
  }
  // Has to come before the moves, because `movedPig` reads the origin from `pig.state`. Adding at
  // the front keeps the newest first.
  records.unshift(
    recordOf(
      herd,
      type,
      now(),
      moves.map(({ pig, to }) => movedPig(herd, pig, pig.state, to)),
    ),
  )
  for (const { pig, to } of moves) movePig(herd, pig, to)
}

/**
 * The house is read from the pen, so the two cannot disagree, and an unknown pen is refused before
 * `transfer` starts.
 */
const intoPens = (herd: Herd, moves: PenMove[]) =>
  moves.map(({ pigId, colId }) => {
    const { id, pigHouseId } = byId(herd.pens, colId, '栏位不存在')
    return { pigId, to: { pigHouseId, penId: id } }
  })

function penTree(herd: Herd): PenTreeNode[] {
  // Houses of one type share a single node. The map keeps the last `code` it sees for a type, so
  // the houses of a type are expected to carry the same one.
  const types = new Map(herd.houses.map(({ type, code }) => [type, code]))
  return [...types].map(([type, name]) => ({
    id: type,
    name,
    children: herd.houses
      .filter((house) => house.type === type)
      .map((house) => ({
        id: house.id,
        name: house.name,
        children: pensOf(herd, house.id).map(({ id, code }) => ({
          id,
          name: code,
          ext: occupantOf(herd, id)?.id ?? null,
        })),
      })),
  }))
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/house/colTree', (call) => penTree(herdOf(call)))

  farm.post('/api/transfer/transferPigRecord', (call) =>
    pageOfList<PigTransfer>(pigTransfers(call), call.body),
  )
  farm.post('/api/transfer/transferPigDetailRecord', (call): PigTransferDetail => {
    // Splits the record in two: the pigs, and everything else as `ext`.
    const { list, ...ext } = byId(pigTransfers(call), call.body.transferId)
    return { ext, list }
  })

  farm.post<{ pigs: Id[] }[]>('/api/transfer/transferPig/:houseId', (call) => {
    // One place serves all the pigs. It names no pen, so the occupancy check in `transfer` does
    // not apply and the house can take them together.
    const to = placeOf(herdOf(call), call.params.houseId) ?? refuse('栋舍不存在')
    transfer(
      call,
      WAY.house,
      call.body.flatMap(({ pigs }) => pigs.map((pigId) => ({ pigId, to }))),
    )
  })
  farm.post<PenMovesIntoHouse>('/api/transfer/transferPigColumns', (call) =>
    transfer(call, WAY.earNumber, intoPens(herdOf(call), call.body.details)),
  )
  farm.post<PenMove[]>('/api/transfer/transferPigColumnsByCol', (call) =>
    transfer(call, WAY.stall, intoPens(herdOf(call), call.body)),
  )
})
