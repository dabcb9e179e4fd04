// Turns the platform's fattening statistics into what the blocks draw.
import { decimal } from '@/common/money'
import { PALETTE } from '@/common/palette'
import { orDash } from '@/common/values'
import type {
  AddedStock,
  FatteningStock,
  Losses,
  Sales,
} from '@/network/http/farm-api/production/fattening-dashboard'
import { sumOf, type Ring, type Segment } from '../dashboard/charts'

const { tangerine, blue, teal, red, yellow, lime } = PALETTE
const AGE_COLORS = [tangerine, blue, teal, red, yellow, lime]
const HISTORY_COLOR = PALETTE.accent

const segment = (name: string, value: unknown, color?: string): Segment => ({
  name,
  value: Number(value) || 0,
  color,
})

export const stockRing = (stock?: FatteningStock): Ring => ({
  title: String(stock?.total ?? 0),
  subtitle: '总存栏',
  segments: (stock?.dayAgeSta ?? []).map(({ dayAge, total }, index) =>
    segment(dayAge, total, AGE_COLORS[index % AGE_COLORS.length]),
  ),
})

export const addedBars = (added?: AddedStock) => [
  segment('自繁', added?.matingTotal, tangerine),
  segment('购买', added?.buyTotal, blue),
  segment('转入', added?.transferIntoTotal, teal),
]

export function changeText(qoq?: number | null) {
  return `${orDash(qoq, '-')}%${Number(qoq) > 0 ? '↑' : Number(qoq) < 0 ? '↓' : ''}`
}

export const salesFigures = (sales?: Sales) => [
  { name: '出栏数量', value: sales?.number ?? 0, unit: '头' },
  { name: '出栏均重', value: sales?.avgWeight ?? 0, unit: 'KG' },
  {
    name: '出栏均价',
    value: Number(sales?.avgPrice) > 0 ? decimal(sales?.avgPrice).div(10_000).toFixed(2) : 0,
    unit: '万元',
  },
]

export function lossRing(losses?: Losses): Ring {
  const segments = [
    segment('死亡数量', losses?.fzsw, teal),
    segment('淘汰数量', losses?.fztt, PALETTE.violet),
    segment('其他', losses?.fzqt, yellow),
  ]
  return { title: String(sumOf(segments)), subtitle: '总死淘', segments }
}

export const salesHistoryBars = (months: { dateTime: string; number: number }[] = []) =>
  months.map(({ dateTime, number }) => segment(dateTime, number, HISTORY_COLOR))

export type LossKind = keyof Losses | 'all'

export const lossHistoryBars = (months: (Losses & { month: string })[] = [], kind: LossKind) =>
  months.map((losses) =>
    segment(losses.month, kind === 'all' ? sumOf(lossRing(losses).segments) : losses[kind], HISTORY_COLOR),
  )
