import { IncomeExpenditureType } from '@/common/farm-codes'
import { farmApi } from '@/network/http/farm-api'
import type { FiguresQuery } from '@/network/http/farm-api/production/finance.types'
import type { FarmResult } from '@/network/http/farm-result'
import { pickMonth, pickYear } from '@/page-kit'
import { compositionFigures, monthProfitFigures, yearProfitFigures, type Figures, type Span } from './profit'

interface Pane {
  text: string
  load(query: FiguresQuery): Promise<FarmResult<Figures>>
  /** The entries that a column of its chart leads to. */
  entryType?: number
}

interface View {
  /** How its period is written for the platform, and for the user. */
  pattern: string
  shownPattern: string
  pick(period: string): Promise<string | undefined>
  panes: [Pane, Pane, Pane]
}

type Call<Data> = (query: FiguresQuery) => Promise<FarmResult<Data>>

const reading =
  <Data>(call: Call<Data>, read: (data: Data, period: string) => Figures | undefined): Pane['load'] =>
  async (query) => {
    const result = await call(query)
    return { ...result, data: (result.isOk && result.data && read(result.data, query.date)) || null }
  }

type CompositionCall = typeof farmApi.getStatisticsMonthIncome

const flowPanes = (span: Span, expenditure: CompositionCall, income: CompositionCall): [Pane, Pane] => [
  {
    text: '支出',
    load: reading(expenditure, (data) => compositionFigures(data, 'expenditure', span)),
    entryType: IncomeExpenditureType.Expenditure,
  },
  {
    text: '收入',
    load: reading(income, (data) => compositionFigures(data, 'income', span)),
    entryType: IncomeExpenditureType.Income,
  },
]

export const VIEWS: Record<Span, View> = {
  month: {
    pattern: 'YYYY-MM',
    shownPattern: 'YYYY年MM月',
    pick: pickMonth,
    panes: [
      ...flowPanes('month', farmApi.getStatisticsMonthExpenditure, farmApi.getStatisticsMonthIncome),
      { text: '总盈亏', load: reading(farmApi.getStatisticsMonthProfits, monthProfitFigures) },
    ],
  },
  year: {
    pattern: 'YYYY',
    shownPattern: 'YYYY年',
    pick: (year) => pickYear(year, { back: 20, ahead: 40 }),
    panes: [
      ...flowPanes('year', farmApi.getStatisticsYearExpenditure, farmApi.getStatisticsYearIncome),
      { text: '总盈亏', load: reading(farmApi.getStatisticsYearProfits, yearProfitFigures) },
    ],
  },
}
