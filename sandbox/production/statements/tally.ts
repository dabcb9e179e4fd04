// What happened on a farm between two days, for the reports and the statistics to add up.
import dayjs from 'dayjs'
import { isBetween } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { bornAlive } from '../herd/events'
import { herdOf } from '../herd/index'
import { SEX, type EventKind, type HerdEvent } from '../herd/model'
import { headCount, stockMovements } from '../herd/stock-movements'
import { eventsOf } from '../herd/views'

export type Days = { startTime: string; endTime: string }
export type Stage = 'suckling' | 'nursery' | 'fattening'

export const sumOf = <Row>(rows: Row[], figure: (row: Row) => number) =>
  rows.reduce((sum, row) => sum + figure(row), 0)
/**
 * A `whole` of zero gives 0 instead of NaN or Infinity, so a period without events still yields a
 * printable figure. Otherwise the result is rounded to two decimals.
 */
export const ratio = (part: number, whole: number) => (whole ? Number((part / whole).toFixed(2)) : 0)
/**
 * Multiplies before `ratio` rounds, which keeps two decimals of the percentage itself: 1 of 3
 * gives 33.33, where rounding the plain ratio first would give 33.
 */
export const percent = (part: number, whole: number) => ratio(part * 100, whole)
/**
 * Counts whole days, dropping any remainder, and turns negative when `to` lies before `from`.
 */
export const daysBetween = (from: string, to: string) => dayjs(to).diff(from, 'day')

export function tally(call: FarmCall, days: Days) {
  const herd = herdOf(call)
  const events = <Kind extends EventKind>(kind: Kind) => eventsOf(herd, kind, days)
  const within = <Row extends { date: string }>(rows: Row[]) =>
    rows.filter(({ date }) => isBetween(date, days.startTime, days.endTime))
  // These lists are not limited to the period, since `stockMovements` gets no days. Whatever
  // counts them has to pass them through `within` first, whereas `events` already applies the
  // days.
  const { entries, leaves, toReserve } = stockMovements(call)
  const litters = events('farrowing')
  const piglets = (figure: (litter: HerdEvent<'farrowing'>) => number) => sumOf(litters, figure)
  // Worked out ahead of the result because `zcz` adds the three up again.
  const [hz, st, mny] = [
    piglets(bornAlive),
    piglets((one) => one.deadNumber),
    piglets((one) => one.mummyNumber),
  ]
  return {
    herd,
    days,
    events,
    born: {
      jz: piglets((one) => one.healthyNumber),
      rz: piglets((one) => one.weakNumber),
      jx: piglets((one) => one.deformityNumber),
      hz,
      st,
      mny,
      zcz: hz + st + mny,
    },
    weaned: sumOf(events('weaning'), (one) => one.weanedNumber),
    // Adds up heads, not rows, as one entry can stand for a whole batch of pigs.
    entered: (stage: Stage) => headCount(within(entries).filter((one) => one.stage === stage)),
    toFattening: headCount(within(entries).filter((one) => one.fromNursery)),
    toReserve: within(toReserve).length,
    /** `type` is a code of `leaveType`. */
    left: (stage: Stage | 'sow', type: number) =>
      stage === 'sow'
        ? events('leave').filter((one) => one.type === type && one.pig.type === SEX.sow).length
        : headCount(within(leaves).filter((one) => one.stage === stage && one.type === type)),
  }
}

export type Tally = ReturnType<typeof tally>
