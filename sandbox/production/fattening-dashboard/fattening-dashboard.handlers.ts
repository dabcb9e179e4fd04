// The statistics of a commercial farm, counted from its groups and their movements.
import dayjs from 'dayjs'
import { formatDate } from '@/common/dates'
import { defineHandlers, type Call } from '../../core/handlers'
import { is, isBetween, times } from '../../core/helpers'
import { herdOf } from '../herd/index'
import { DUE } from '../herd/model'
import { daysSince } from '../herd/views'
import { headCount, LEAVE, stockMovements } from '../herd/stock-movements'

const BASE = '/api/index/pig-pork/sta'

/**
 * Both ends belong to a bracket, and the brackets meet without overlap only for whole days: 90
 * falls in the first, 91 in the second. A change to one limit needs the neighbour's changed too.
 */
const AGE_BRACKETS = [
  { dayAge: '90日龄以下', from: 0, to: 90 },
  { dayAge: '91-120日龄', from: 91, to: 120 },
  { dayAge: '121-150日龄', from: 121, to: 150 },
  { dayAge: '151-180日龄', from: 151, to: 180 },
  { dayAge: '180日龄以上', from: 181, to: Infinity },
]

/**
 * Also catches divisions by zero: NaN and Infinity become 0, so the averages and rates below need
 * no check of their own.
 */
const rounded = (value: number) => (Number.isFinite(value) ? Number(value.toFixed(2)) : 0)

/**
 * Groups that have been emptied are left out. The house is a parameter because the routes name it
 * differently in their queries.
 */
const groupsOf = (call: Call, houseId?: string) =>
  herdOf(call).groups.filter(
    ({ stage, number, pigHouseId }) => stage === 'fattening' && number > 0 && is(pigHouseId, houseId),
  )

/**
 * Fattening movements of one direction within a period. The query's startTime and endTime stand in
 * for any limit that is undefined, while the house always comes from the query.
 */
const moved = (call: Call, way: 'entries' | 'leaves', from = call.query.startTime, to = call.query.endTime) =>
  stockMovements(call)[way].filter(
    ({ stage, date, pigHouseId }) =>
      stage === 'fattening' && isBetween(date, from, to) && is(pigHouseId, call.query.pigHouseId),
  )

type Movements = ReturnType<typeof moved>
const ofType = (movements: Movements, wanted: number) => movements.filter(({ type }) => type === wanted)

const lossesOf = (leaves: Movements) => ({
  fzsw: headCount(ofType(leaves, LEAVE.death)),
  fztt: headCount(ofType(leaves, LEAVE.cull)),
  fzqt: headCount(ofType(leaves, LEAVE.other)),
})

function leavesByMonth(call: Call) {
  // Counting starts at the first of the month, or a short last month would be lost: from 20
  // January to 5 March is one whole month, but from 1 January it is two, and adding 1 gives all
  // three.
  const first = dayjs(call.query.startTime).startOf('month')
  return times(dayjs(call.query.endTime).diff(first, 'month') + 1, (index) => {
    const month = first.add(index, 'month').format('YYYY-MM')
    // moved still applies the exact period, so the first and last month hold only the days asked
    // for.
    return { month, leaves: moved(call, 'leaves').filter(({ date }) => date.startsWith(month)) }
  })
}

/** Every other fattening group is off its feeding curve. */
function feedIntakeWarnings(call: Call) {
  // The choice goes by position among the groups that still have pigs, so it can shift when one is
  // emptied.
  const groups = groupsOf(call).filter((_, index) => index % 2 === 0)
  return herdOf(call)
    .houses.map(({ id, name }) => ({
      pigHouseName: name,
      groupCount: groups.filter(({ pigHouseId }) => pigHouseId === id).length,
    }))
    .filter(({ groupCount }) => groupCount)
}

export default defineHandlers(({ farm, admin }) => {
  // The admin route returns the list of houses itself; the farm's route below returns only its
  // totals.
  admin.get('/index/pig-pork/sta/warning', feedIntakeWarnings)

  farm.get(`${BASE}/warning`, (call) => {
    const houses = feedIntakeWarnings(call)
    return {
      pigHouseCount: houses.length,
      groupCount: houses.reduce((sum, { groupCount }) => sum + groupCount, 0),
    }
  })

  farm.get(`${BASE}/stock`, (call) => {
    const groups = groupsOf(call, call.query.pigHouseIds)
    return {
      total: headCount(groups),
      dayAgeSta: AGE_BRACKETS.map(({ dayAge, from, to }) => ({
        dayAge,
        total: headCount(
          groups.filter(({ birthDate }) => daysSince(birthDate) >= from && daysSince(birthDate) <= to),
        ),
      })),
    }
  })

  farm.get(`${BASE}/add`, (call) => {
    const { startDay, endDay, preStartDay, preEndDay } = call.query
    const entries = moved(call, 'entries', startDay, endDay)
    // The earlier period is the base of the change: 120 heads after 100 give 20 percent. With no
    // entries before, the answer is null, which keeps "no comparison" apart from a change of 0.
    const [total, before] = [headCount(entries), headCount(moved(call, 'entries', preStartDay, preEndDay))]
    return {
      total,
      qoq: before ? rounded((total / before - 1) * 100) : null,
      matingTotal: headCount(ofType(entries, 1)),
      buyTotal: headCount(ofType(entries, 2)),
      transferIntoTotal: headCount(ofType(entries, 3)),
    }
  })

  farm.get(`${BASE}/outCol`, (call) => {
    const sales = ofType(moved(call, 'leaves'), LEAVE.sale)
    const number = headCount(sales)
    // Weight and price are added up per movement and divided by the heads sold, so 1200 for 10
    // pigs gives 120. A movement without the figure adds 0 but its heads still count. Without
    // sales, 0 / 0 is rounded to 0.
    const average = (field: 'weight' | 'price') =>
      rounded(sales.reduce((sum, sale) => sum + (sale[field] ?? 0), 0) / number)
    return { number, avgWeight: average('weight'), avgPrice: average('price') }
  })

  farm.get(`${BASE}/waitOutCol`, (call) => {
    // A group is due on its birth date plus DUE.sale days, and that day must fall within the
    // period.
    const due = groupsOf(call).filter(({ birthDate }) =>
      isBetween(formatDate(dayjs(birthDate).add(DUE.sale, 'day')), call.query.startTime, call.query.endTime),
    )
    return { total: headCount(due), groupTotal: due.length }
  })

  farm.get(`${BASE}/dead`, (call) => {
    const losses = lossesOf(moved(call, 'leaves'))
    const lost = losses.fzsw + losses.fztt + losses.fzqt
    // The herd at risk is taken as the pigs lost plus those still there: 5 lost and 95 left make 5
    // percent.
    return {
      ...losses,
      rate: rounded((lost * 100) / (lost + headCount(groupsOf(call, call.query.pigHouseId)))),
    }
  })

  farm.get(`${BASE}/outCol/his`, (call) =>
    leavesByMonth(call).map(({ month, leaves }) => ({
      dateTime: month,
      number: headCount(ofType(leaves, LEAVE.sale)),
    })),
  )

  // Sends each month's losses by cause; months without any stay in the list with zeros.
  farm.get(`${BASE}/dead/his`, (call) =>
    leavesByMonth(call).map(({ month, leaves }) => ({ month, ...lossesOf(leaves) })),
  )
})
