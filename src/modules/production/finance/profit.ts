// What the panes of the profit analysis show of the platform's figures.
import dayjs from 'dayjs'
import { formatDate, today } from '@/common/dates'
import { orDash } from '@/common/values'
import type { Composition, MonthProfit, YearProfit } from '@/network/http/farm-api/production/finance.types'
import type { Shown } from '@/page-kit'

export type Span = 'month' | 'year'

/** Money that comes in, money that goes out, or no figure at all. */
export type Tone = 'income' | 'expenditure' | 'neutral'

export interface Figures {
  caption: string
  amount: string
  tone: Tone
  /** The chart's columns. */
  months?: { month: string; value: number; label: string }[]
  heads: string[]
  rows: { cells: string[]; tone?: Tone }[]
}

const FLOWS = {
  expenditure: { name: '支出', sign: '-', currency: '￥ ' },
  income: { name: '收入', sign: '+', currency: '￥' },
}

export type Flow = keyof typeof FLOWS

export const monthName = (month?: string) => `${orDash(month?.slice(5, 7))}月`

const daysOf = (period: string, span: Span) => ({
  startTime: formatDate(dayjs(period).startOf(span)),
  endTime: formatDate(dayjs(period).endOf(span)),
})

/** The running month ends today. */
export function daysSoFar(month: string) {
  const days = daysOf(month, 'month')
  return today().startsWith(month) ? { ...days, endTime: today() } : days
}

function periodCaption(period: string, span: Span) {
  const { startTime, endTime } = daysOf(period, span)
  return `统计时间 ${startTime} 至 ${endTime}`
}

const amountOf = (amount: Shown) => (Number(amount) ? String(amount) : '--')
const percentOf = (ratio: Shown) => `${(Number(ratio ?? 0) * 100).toFixed(2)}%`
const toneOf = (profit: Shown): Tone => (Number(profit) > 0 ? 'income' : 'expenditure')

export function compositionFigures(data: Composition, flow: Flow, span: Span): Figures | undefined {
  const { total, monthDataVOList: parts, nearly6MonthVOS: months } = data
  if (!parts) return
  const { name, sign, currency } = FLOWS[flow]
  return {
    caption: span === 'month' ? `总${name}${parts.length}笔,合计` : `${name}合计`,
    amount: sign + orDash(total, '0'),
    tone: flow,
    months: (span === 'month' ? months : undefined)?.map(({ month, moneyByMonth }) => ({
      month,
      value: Number(moneyByMonth ?? 0),
      label: currency + orDash(moneyByMonth, '0'),
    })),
    heads: [`${name}构成`, `${name}金额`],
    rows: parts.map(({ typeName, money }) => ({
      cells: [typeName, (Number(money) ? sign : '') + orDash(money, '')],
    })),
  }
}

export function monthProfitFigures({ profit, ratio, flag }: MonthProfit, month: string): Figures {
  const tone = flag ? 'income' : flag === false ? 'expenditure' : 'neutral'
  return {
    caption: periodCaption(month, 'month'),
    amount: amountOf(profit),
    tone,
    heads: ['盈亏比例', '盈亏金额'],
    rows: [{ cells: [Number(ratio) ? percentOf(ratio) : '--%', amountOf(profit)], tone }],
  }
}

export function yearProfitFigures(
  { total, statisticsMonthTotalVOList: months }: YearProfit,
  year: string,
): Figures | undefined {
  if (!months) return
  return {
    caption: periodCaption(year, 'year'),
    amount: amountOf(total),
    tone: toneOf(total),
    heads: ['计算时间', '盈亏比例', '盈亏金额'],
    rows: months.map(({ month, ratio, profit }) => ({
      cells: [monthName(month), percentOf(ratio), amountOf(profit)],
      tone: toneOf(profit),
    })),
  }
}
