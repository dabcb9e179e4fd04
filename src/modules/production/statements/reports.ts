// The production and materials reports: one period, one request, one table.
import { DATE } from '@/common/dates'
import { farmApi } from '@/network/http/farm-api'
import type {
  MaterialsReportGroup,
  ProductionReportRow,
} from '@/network/http/farm-api/production/statistics.types'
import type { FarmResult } from '@/network/http/farm-result'
import { pickDate, pickMonth, pickYear } from '@/page-kit'
import { cells, withTable, type Cell, type Section, type Table } from './table'

const AVERAGE_ROW = 1

interface Period {
  label: string
  format: string
  pick(value: string): Promise<string | undefined>
}

const DAY: Period = { label: '汇总日期', format: DATE, pick: (value) => pickDate({ value, max: 'today' }) }
const MONTH: Period = { label: '汇总月份', format: 'YYYY-MM', pick: pickMonth }
const YEAR: Period = {
  label: '汇总年份',
  format: 'YYYY',
  pick: (year) => pickYear(year, { back: 30, ahead: 10 }),
}

const isSubRow = (row: ProductionReportRow) => !!row.filed?.startsWith('-')

/** Each category, with the sub-rows that follow it. */
const categories =
  (headers: string[], lineOf: (row: ProductionReportRow) => Cell[]) =>
  (rows: ProductionReportRow[]): Table => {
    const sections: Section[] = []
    for (const row of rows) {
      const parent = isSubRow(row) && sections.at(-1)
      if (parent) parent.lines.push(lineOf(row))
      else sections.push({ lines: [lineOf(row)] })
    }
    const width = `${150 / (1.5 + headers.length)}%`
    return { headers: [{ text: '类别', width }, ...cells(...headers)], sections }
  }

const dayAndMonth = categories(['今日', '本月'], (row) => [
  { text: row.filed, indented: isSubRow(row) },
  { text: row.day },
  { text: row.total, tone: isSubRow(row) ? 'muted' : row.type === AVERAGE_ROW ? 'accent' : undefined },
])

const totals = (header: string) =>
  categories([header], (row) => {
    const tone = isSubRow(row) ? 'muted' : undefined
    return [
      { text: row.filed, indented: isSubRow(row), tone },
      { text: row.total, tone },
    ]
  })

const materials =
  (...headers: string[]) =>
  (groups: MaterialsReportGroup[]): Table => ({
    headers: [{ text: '物品分类', width: '37%' }, ...cells(...headers)],
    sections: groups.map(({ type, itemList }) => ({
      lines: [
        [{ text: type || '-', tone: 'title', colspan: 1 + headers.length }],
        ...(itemList ?? []).map((item) =>
          cells(`-${item.name ?? ''}${item.unit ? `（${item.unit}）` : ''}`, item.in, item.out, item.stock),
        ),
      ],
    })),
  })

interface Report {
  title: string
  period: Period
  notice?: string
  /** Stands under the headers when the answer's list is empty. */
  emptyText?: string
  load(period: string): Promise<FarmResult<Table>>
}

export type ReportName =
  'productionDay' | 'productionMonth' | 'productionYear' | 'materialsDay' | 'materialsMonth'

// The platform wants a month or a year named by its first day.
export const REPORTS: Record<ReportName, Report> = {
  productionDay: {
    title: '生产日报',
    period: DAY,
    notice: '颜色说明：黑色为累计，黄色为平均',
    load: async (day) =>
      withTable(await farmApi.getProductionDayReport({ endTime: day, startTime: day }), dayAndMonth),
  },
  productionMonth: {
    title: '生产月报',
    period: MONTH,
    load: async (month) =>
      withTable(
        await farmApi.getProductionMonthReport({ startTime: `${month}-01`, endTime: `${month}-01` }),
        totals('月汇总'),
      ),
  },
  productionYear: {
    title: '生产年报',
    period: YEAR,
    load: async (year) =>
      withTable(
        await farmApi.getProductionYearReport({ startTime: `${year}-01-01`, endTime: '' }),
        totals('年汇总'),
      ),
  },
  materialsDay: {
    title: '物资日报',
    period: DAY,
    emptyText: '暂无数据',
    load: async (day) =>
      withTable(
        await farmApi.getMaterialsDayReport({ dateTime: day }),
        materials('今日入库数', '今日出库数', '今日库存数'),
      ),
  },
  materialsMonth: {
    title: '物资月报',
    period: MONTH,
    emptyText: '暂无数据',
    load: async (month) =>
      withTable(
        await farmApi.getMaterialsMonthReport({ dateTime: `${month}-01` }),
        materials('当月入库数', '当月出库数', '当月库存数'),
      ),
  },
}
