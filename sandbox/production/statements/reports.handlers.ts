// The production and materials reports, counted from the herd and the warehouse.
import dayjs from 'dayjs'
import { formatDate, today } from '@/common/dates'
import type {
  MaterialsReportGroup,
  ProductionReportRow,
  ReportPeriod,
} from '@/network/http/farm-api/production/statistics.types'
import { defineHandlers } from '../../core/handlers'
import { isBetween, times } from '../../core/helpers'
import type { FarmCall } from '../farm-state'
import { LEAVE } from '../herd/stock-movements'
import { stockOf, warehouse } from '../supplies/supplies-store'
import { daysBetween, ratio, sumOf, tally, type Days, type Tally } from './tally'

const AVERAGE = 1

const whole = (unit: 'day' | 'month' | 'year', day: string): Days => ({
  startTime: formatDate(dayjs(day).startOf(unit)),
  endTime: formatDate(dayjs(day).endOf(unit)),
})

type Line = [filed: string, figure: number, type?: number]

function production({ events, born, weaned, left }: Tally): Line[] {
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

/** An article's routine use from one day to another, up to today. It varies with the date. */
function used(index: number, from: string, to: string) {
  const days = Math.max(0, daysBetween(from, to < today() ? to : today()) + 1)
  const dates = times(days, (offset) => dayjs(from).add(offset, 'day').date())
  return dates.filter((date) => (date + index) % 4 === 0).length
}

function materials(call: FarmCall, { startTime, endTime }: Days): MaterialsReportGroup[] {
  const { articles, batches } = warehouse(call)
  const received = (from: string, to: string) => batches.filter(({ addDate }) => isBetween(addDate, from, to))
  const dayAfter = formatDate(dayjs(endTime).add(1, 'day'))
  const items = articles.map(({ id, type, name, unit }, index) => ({
    type,
    name,
    unit,
    in: stockOf(received(startTime, endTime), id),
    out: used(index, startTime, endTime),
    stock: stockOf(received('', endTime), id) + used(index, dayAfter, today()),
  }))
  const categories = [...new Set(items.map(({ type }) => type))]
  return categories.map((type) => ({ type, itemList: items.filter((item) => item.type === type) }))
}

export default defineHandlers(({ farm }) => {
  farm.post<ReportPeriod>('/api/productionReport/getProductionDayReport', (call) => {
    const { startTime, endTime } = call.body
    const ofDay = production(tally(call, { startTime, endTime }))
    return productionRows(call, whole('month', endTime)).map((row, index) => ({
      ...row,
      day: ofDay[index]?.[1],
    }))
  })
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
