// The production and materials reports, counted from the herd and the warehouse.
import dayjs from 'dayjs'
import { formatDate } from '@/common/dates'
import type {
  MaterialsReportGroup,
  ProductionReportRow,
  ReportPeriod,
} from '@/network/http/farm-api/production/statistics.types'
import { defineHandlers } from '../../core/handlers'
import { isBetween, toCents } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { LEAVE } from '../herd/stock-movements'
import { warehouse } from '../supplies/supplies-store'
import { ratio, sumOf, tally, type Days, type Tally } from './tally'

/**
 * Marks a line that holds an average rather than a count; lines without a type become 0 in
 * `productionRows`.
 */
const AVERAGE = 1

/**
 * Both ends belong to the period: the first and the last day of the unit that holds `day`.
 */
const whole = (unit: 'day' | 'month' | 'year', day: string): Days => ({
  startTime: formatDate(dayjs(day).startOf(unit)),
  endTime: formatDate(dayjs(day).endOf(unit)),
})

type Line = [filed: string, figure: number, type?: number]

/**
 * The lines and their order are the same whatever the figures, zeros included. The day report
 * relies on this to pair two runs by index.
 */
function production({ events, born, weaned, left }: Tally): Line[] {
  // The heading's figure is the sum of its parts, so the two cannot disagree: parts of 5 and 20
  // give a heading of 25.
  const withParts = (filed: string, parts: Line[]): Line[] => [
    [filed, sumOf(parts, ([, figure]) => figure)],
    ...parts,
  ]
  const leaves = (filed: string, type: number) =>
    withParts(filed, [
      ['-母猪', left('sow', type)],
      ['-哺乳仔猪', left('suckling', type)],
      ['-保育仔猪', left('nursery', type)],
      ['-肥猪', left('fattening', type)],
    ])
  // The parity is read from before the mating. The negation binds first, so `first` picks sows at
  // parity 0 and its opposite picks the rest.
  const matings = (first: boolean) => events('mating').filter(({ before }) => !before.parity === first).length
  const [litters, weanings] = [events('farrowing').length, events('weaning').length]
  return [
    ...withParts('配种头数', [
      ['-后备', matings(true)],
      ['-经产', matings(false)],
    ]),
    ['妊检头数', events('check').length],
    ['分娩窝数', litters],
    ...withParts('总产仔数', [
      ['-活仔', born.hz],
      ['-死胎', born.st],
      ['-木乃伊', born.mny],
    ]),
    ['窝均活仔', ratio(born.hz, litters), AVERAGE],
    ['断奶窝数', weanings],
    ['断奶仔数', weaned],
    ['窝均断奶数', ratio(weaned, weanings), AVERAGE],
    ...leaves('销售头数', LEAVE.sale),
    ...leaves('死亡头数', LEAVE.death),
    ...leaves('淘汰头数', LEAVE.cull),
  ]
}

const productionRows = (call: FarmCall, days: Days): ProductionReportRow[] =>
  production(tally(call, days)).map(([filed, total, type = 0]) => ({ filed, total, type }))

/**
 * An article without movements still gets a line, with zeros.
 */
function materials(call: FarmCall, { startTime, endTime }: Days): MaterialsReportGroup[] {
  const { articles, batches, issues } = warehouse(call)
  const items = articles.map(({ id, type, name, unit }) => {
    const receipts = batches.filter(({ suppliesId }) => suppliesId === id)
    const taken = issues.filter(({ suppliesId }) => suppliesId === id)
    // The start is a parameter because the period's movements and the stock use different ones.
    // Both stop at `endTime`, so the stock is that of the period's end and not today's.
    const inSince = (from: string) =>
      sumOf(receipts, ({ addDate, received }) => (isBetween(addDate, from, endTime) ? received : 0))
    // An issue's quantity may be text, and without `Number` the sum could join digits instead of
    // adding them.
    const outSince = (from: string) =>
      sumOf(taken, ({ subDate, num }) => (isBetween(subDate, from, endTime) ? Number(num) : 0))
    return {
      type,
      name,
      unit,
      in: toCents(inSince(startTime)),
      out: toCents(outSince(startTime)),
      stock: toCents(inSince('') - outSince('')),
    }
  })
  // A set keeps the order of first appearance, so the categories follow the articles.
  const categories = [...new Set(items.map(({ type }) => type))]
  return categories.map((type) => ({ type, itemList: items.filter((item) => item.type === type) }))
}

export default defineHandlers(({ farm }) => {
  // Each line pairs two tallies: `day` covers the period asked for, and `total` the whole calendar
  // month in which that period ends. The total may thus include days after `endTime`.
  farm.post<ReportPeriod>('/api/productionReport/getProductionDayReport', (call) => {
    const { startTime, endTime } = call.body
    const ofDay = production(tally(call, { startTime, endTime }))
    return productionRows(call, whole('month', endTime)).map((row, index) => ({
      ...row,
      day: ofDay[index]?.[1],
    }))
  })
  // Just the start is used, and widened to its whole month; the year report does likewise with its
  // year.
  farm.post<ReportPeriod>('/api/productionReport/getProductionMonthReport', (call) =>
    productionRows(call, whole('month', call.body.startTime)),
  )
  farm.post<ReportPeriod>('/api/productionReport/getProductionYearReport', (call) =>
    productionRows(call, whole('year', call.body.startTime)),
  )
  for (const unit of ['day', 'month'] as const)
    farm.post<{ dateTime: string }>(`/api/suppliesReport/${unit}`, (call) =>
      materials(call, whole(unit, call.body.dateTime)),
    )
})
