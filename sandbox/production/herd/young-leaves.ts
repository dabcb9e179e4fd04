// The leaves of suckling, nursery and fattening pigs. Each is also a stock movement, so the dashboards agree with the lists.
import { leaveType, lookUp } from '@/common/code-tables'
import { hasValue } from '@/common/values'
import type { YoungLeaveForm } from '@/network/http/farm-api/production/suckling.types'
import { DICTIONARIES } from '../../common/dictionaries'
import { cycle, isBetween, now } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { canRollBack } from './events'
import { herdOf } from './index'
import type { Herd, Withdrawal } from './model'
import { LEAVE, stockMovements, type Movement } from './stock-movements'

/**
 * Extends Movement so that one and the same object can stand in a stage's records and in the stock
 * movements.
 */
export interface Departure extends Movement, Pick<YoungLeaveForm, 'operatorId' | 'remark' | 'fileList'> {
  id: number
  /** The sow's ear number, or the group's name. */
  from: string
  penId?: number
  unitPrice?: number
  dayAge?: number
  cause?: unknown
  createTime: string
}

/** A weight or price that may have been left empty. */
export const optionalAmount = (given: unknown) => (hasValue(given) ? Number(given) : undefined)

/**
 * Works on a reversed copy, so the caller's list keeps its order. As the sort is stable, reversing
 * first puts the row that was added last on top among rows of the same day: A and then B, both of
 * today, come out as B, A.
 */
export const newestFirst = <Row>(rows: readonly Row[], dayOf: (row: Row) => string) =>
  rows.toReversed().sort((a, b) => dayOf(b).localeCompare(dayOf(a)))

/** The rows of the period that is asked for, newest first. */
export const inPeriod = <Row>(rows: Row[], asked: Record<string, unknown>, dayOf: (row: Row) => string) =>
  newestFirst(rows, dayOf).filter((row) => isBetween(dayOf(row), asked.startTime, asked.endTime))

/** The records of the leaves that the dashboards start with. */
export const seedDepartures = (
  call: FarmCall,
  stage: Movement['stage'],
  origin: (index: number) => Pick<Departure, 'from' | 'dayAge'>,
): Departure[] =>
  stockMovements(call)
    .leaves.filter((leave) => leave.stage === stage)
    .map((leave, index) => ({
      ...leave,
      ...origin(index),
      id: call.world.nextId(),
      cause: leave.type <= LEAVE.cull ? cycle([2, 3, 4, 5], index) : undefined,
      operatorId: cycle([1, 3], index),
      fileList: [],
      createTime: `${leave.date} 08:30:00`,
    }))

/**
 * Writes down a leave and makes it possible to take back. The head count of the group is the
 * caller's business: the caller lowers it beforehand and hands in a withdrawal whose undo raises
 * it again.
 */
export function recordDeparture(
  call: FarmCall,
  records: Departure[],
  { number, weight, price, operatorId, remark, fileList }: YoungLeaveForm,
  about: Pick<
    Departure,
    'stage' | 'date' | 'pigHouseId' | 'type' | 'from' | 'dayAge' | 'cause' | 'penId' | 'unitPrice'
  >,
  withdrawal: Withdrawal,
) {
  // The form's values go through Number, since they are added up later. The id serves both the
  // record and its withdrawal, which is how describeDeparture can ask whether this leave may be
  // rolled back.
  const departure: Departure = {
    ...about,
    id: call.world.nextId(),
    number: Number(number),
    weight: optionalAmount(weight),
    price: optionalAmount(price),
    operatorId,
    remark,
    fileList,
    createTime: now(),
  }
  // Both lists receive the very same object, and the undo below holds on to both of them.
  const lists: Movement[][] = [records, stockMovements(call).leaves]
  for (const list of lists) list.push(departure)
  herdOf(call).withdrawals.set(departure.id, {
    ...withdrawal,
    // Stands after the spread so that it replaces the caller's undo, while the other fields of the
    // withdrawal stay as they were given.
    undo() {
      // The departure is found by identity, so neither list may swap it for a copy: indexOf would
      // then give -1, and splice would take away the last row instead.
      for (const list of lists) list.splice(list.indexOf(departure), 1)
      // The caller's own undo still has to run, as it puts the heads back into the group.
      withdrawal.undo()
    },
  })
}

/**
 * Keeps the two names apart from the shared fields because the lists call those columns
 * differently; the nursery, for one, shows them as outType and deathCause.
 */
export function describeDeparture(herd: Herd, departure: Departure) {
  const { id, number, weight, price, remark, createTime, fileList } = departure
  return {
    shared: {
      ...{ id, number, weight, price, remark, createTime, fileList },
      operatorName: herd.nameOf(departure.operatorId),
      allowedRollBack: canRollBack(herd, id),
    },
    typeName: lookUp(leaveType, departure.type),
    causeName: lookUp(DICTIONARIES.pig_child_out_death_causes ?? {}, departure.cause),
  }
}
