// The data summary of a breeding farm, counted from its herd.
import type { Counts, HouseSummary, SummaryPeriod } from '@/network/http/farm-api/production/home'
import { periodSoFar } from '@/modules/production/dashboard/periods'
import { defineHandlers, type Call } from '../../core/handlers'
import { is, isBetween, slicePage } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { bornAlive } from '../herd/events'
import { DUE, SEX, type Herd } from '../herd/model'
import { daysSince, eventsOf, pendingSows, presentPigs } from '../herd/views'
import { headCount, LEAVE, stockMovements } from '../herd/stock-movements'

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
/**
 * One decimal, and 0 when there is nothing to divide by: 23 piglets in 2 litters give 11.5.
 */
const ratio = (part: number, whole: number) => (whole ? Number((part / whole).toFixed(1)) : 0)
/**
 * Adds the total of the parts, so { jc: 3, tc: 2 } gets a count of 5. The values must be separate
 * heads, or some would be counted twice.
 */
const withCount = (counts: Record<string, number>): Counts => ({
  count: sum(Object.values(counts)),
  ...counts,
})

/**
 * Counts what stands on the farm now, or in one house if an id is given. Breeding pigs are counted
 * singly and suckling piglets by the number their sow carries, while nursery and fattening pigs
 * exist only as heads in groups.
 */
export function stockOf(herd: Herd, houseId?: number) {
  const pigs = presentPigs(herd).filter(({ state }) => is(state.pigHouseId, houseId))
  const groups = herd.groups.filter(({ pigHouseId }) => is(pigHouseId, houseId))
  return {
    sow: pigs.filter(({ type }) => type === SEX.sow).length,
    boar: pigs.filter(({ type }) => type === SEX.boar).length,
    piggy: sum(pigs.map(({ state }) => state.piggyNumber ?? 0)),
    child: headCount(groups.filter(({ stage }) => stage === 'nursery')),
    hog: headCount(groups.filter(({ stage }) => stage === 'fattening')),
  }
}

const houseSummaries = (herd: Herd): HouseSummary[] =>
  herd.houses.map(({ id, name, type }) => ({ pigHouseName: name, houseType: type, ...stockOf(herd, id) }))

/**
 * Builds the figures of one period. Breeding events and group movements come from different
 * sources, but both are limited to the same days.
 */
function productionOf(call: Call, period: SummaryPeriod) {
  const [herd, days] = [herdOf(call), { ...periodSoFar(period) }]
  // Breeding pigs are counted from their leave events, the others from the stock movements by
  // stage. The prefix keeps the keys apart when several types are spread into one object: without
  // it, the culls would overwrite the deaths. With 'sw' the first key becomes swzz.
  const leaves = (type: number, prefix = '') => {
    const moved = stockMovements(call).leaves.filter(
      (leave) => leave.type === type && isBetween(leave.date, days.startTime, days.endTime),
    )
    const of = (wanted: string) => headCount(moved.filter(({ stage }) => stage === wanted))
    return {
      [`${prefix}zz`]: eventsOf(herd, 'leave', days).filter((leave) => leave.type === type).length,
      [`${prefix}fz`]: of('fattening'),
      [`${prefix}child`]: of('nursery'),
      [`${prefix}piggy`]: of('suckling'),
    }
  }
  const matings = eventsOf(herd, 'mating', days)
  // Parity 0 before the mating marks a first litter; the other matings are what remains of the
  // total.
  const first = matings.filter(({ before }) => !before.parity).length
  const checks = (result: number) =>
    eventsOf(herd, 'check', days).filter(({ pregnancyResult }) => pregnancyResult === result).length
  return {
    goOut: withCount(leaves(LEAVE.sale)),
    mating: withCount({ jc: matings.length - first, tc: first }),
    pregnancy: withCount({ ss: checks(1), lc: checks(2), fq: checks(3), kh: checks(4) }),
    deadAmoy: withCount({
      ...leaves(LEAVE.death, 'sw'),
      ...leaves(LEAVE.cull, 'tt'),
      ...leaves(LEAVE.other, 'qt'),
    }),
  }
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/home/task', (call) => {
    // The first five figures count sows, but goOut counts heads: a due group of 40 adds 40, not 1.
    const herd = herdOf(call)
    return {
      mating: pendingSows(herd, 'mating').length,
      pregnancy: pendingSows(herd, 'check').length,
      transfer: pendingSows(herd, 'transfer').length,
      labor: pendingSows(herd, 'farrowing').length,
      weaned: pendingSows(herd, 'weaning').length,
      goOut: headCount(herd.groups.filter(({ birthDate }) => daysSince(birthDate) >= DUE.sale)),
    }
  })

  farm.get('/api/home/summary', (call) => {
    const stock = stockOf(herdOf(call))
    // The total is taken from the five stock figures alone, before columns joins them in the
    // result.
    return { columns: sum(Object.values(stock)), ...stock }
  })

  farm.get('/api/home/laborReport', (call) => {
    const herd = herdOf(call)
    const litters = eventsOf(herd, 'farrowing', {
      startTime: call.query.startDate,
      endTime: call.query.endDate,
    })
    const alive = sum(litters.map(bornAlive))
    const dead = sum(litters.map(({ deadNumber }) => deadNumber))
    // Dead piglets and mummies count as born, so they are part of the base of the death rate: 2
    // dead of 23 born give 200 / 23, shown as 8.7 percent. The stock of piglets in the answer is
    // today's and does not depend on the dates asked for.
    const born = alive + dead + sum(litters.map(({ mummyNumber }) => mummyNumber))
    return {
      ws: litters.length,
      zs: born,
      wjts: ratio(born, litters.length),
      wjhz: ratio(alive, litters.length),
      swts: dead,
      swl: ratio(dead * 100, born),
      cl: stockOf(herd).piggy,
    }
  })

  farm.get('/api/home/production', (call) => {
    const [day, week, month] = [
      productionOf(call, 'day'),
      productionOf(call, 'week'),
      productionOf(call, 'month'),
    ]
    // Turns the result inside out, from period and then group to group and then period: day.mating
    // becomes mating.day. The keys of one period are enough, as productionOf returns the same ones
    // for each.
    const groups = Object.keys(day) as (keyof typeof day)[]
    return Object.fromEntries(
      groups.map((group) => [group, { day: day[group], week: week[group], month: month[group] }]),
    )
  })

  farm.get('/api/home/house-summary', (call) => slicePage(houseSummaries(herdOf(call)), call.query).rows)

  farm.get('/api/home/house-summary-export', (call) => {
    // The name is quoted so that a comma in it does not start a new column. The order must match
    // the heading row, where nursery piglets come before suckling ones, unlike in stockOf.
    const lines = houseSummaries(herdOf(call)).map(({ pigHouseName, sow, boar, child, piggy, hog }) =>
      [JSON.stringify(pigHouseName), sow, boar, child, piggy, hog].join(),
    )
    // Spreadsheet programs take the file for UTF-8 only after a byte order mark.
    return new Response(['\uFEFF栋舍,母猪,公猪,保育仔猪,哺乳仔猪,肥猪', ...lines].join('\r\n'), {
      headers: {
        'content-type': 'text/csv; charset=utf-8',
        'content-disposition': `attachment; filename*=utf-8''${encodeURIComponent('栋舍汇总.csv')}`,
      },
    })
  })
})
