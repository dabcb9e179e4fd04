// The ways in which a statistic's rows become a table. Figures stand as they came; the last row is the total.
import type {
  CurrentStockRecord,
  FarrowingRateRow,
  Figure,
  MatingOutcome,
  MonthRow,
  Parity,
  ParityRecord,
} from '@/network/http/farm-api/production/statistics.types'
import { cells, type Cell, type Section, type Table } from './table'

type AnyRow = MonthRow<never>

/** A label and the field that stands under or beside it. */
export type Field<Row> = [label: string, field: keyof Row, look?: 'percent' | 'accent']

const percent = (figure: Figure) => `${figure ?? ''}%`

function cellOf<Row extends Partial<Record<keyof Row, Figure>>>(row: Row, [, field, look]: Field<Row>): Cell {
  return look === 'percent' ? { text: percent(row[field]) } : { text: row[field], tone: look }
}

const sectionsOf = <Row>(rows: Row[], linesOf: (row: Row) => Cell[][]): Section[] =>
  rows.map((row, index) => ({ lines: linesOf(row), isTotal: index === rows.length - 1 }))

/** A line for each month. */
export const columns =
  <Row extends AnyRow & Partial<Record<keyof Row, Figure>>>(
    fields: Field<NoInfer<Row>>[],
    { align, headersNeedRows }: Pick<Table, 'align'> & { headersNeedRows?: boolean } = {},
  ) =>
  (rows: Row[]): Table => {
    const all: Field<Row>[] = [['月份', 'month'], ...fields]
    const headers = all.map(([text, , look]) => ({ text, tone: look === 'accent' ? look : undefined }))
    return {
      align,
      headers: headersNeedRows && !rows.length ? [] : headers,
      sections: sectionsOf(rows, (row) => [all.map((field) => cellOf(row, field))]),
    }
  }

const MONTH_HEADER = { text: '月份', width: '72px' }

/** Puts the month before a block of lines, and `after` behind it. */
function block({ month }: AnyRow, [first = [], ...rest]: Cell[][], ...after: Figure[]): Cell[][] {
  const beside = (text: Figure) => ({ text, rowspan: 1 + rest.length })
  return [[beside(month === '小计' ? '合计' : month), ...first, ...after.map(beside)], ...rest]
}

/** A block of labelled lines for each month. */
export const labelBlocks =
  <Row extends AnyRow & Partial<Record<keyof Row, Figure>>>(fields: Field<NoInfer<Row>>[]) =>
  (rows: Row[]): Table => ({
    ruled: true,
    headers: [MONTH_HEADER, ...cells('类型', '小计')],
    sections: sectionsOf(rows, (row) =>
      block(
        row,
        fields.map((field) => [{ text: field[0] }, cellOf(row, field)]),
      ),
    ),
  })

const OUTCOMES: [string, MatingOutcome][] = [
  ['配种', 'pz'],
  ['分娩', 'fm'],
  ['返情', 'fq'],
  ['空怀', 'kh'],
  ['流产', 'lc'],
  ['死亡', 'sw'],
  ['淘汰', 'tt'],
  ['待分娩', 'dfm'],
]

export const matingOutcomes = (rows: FarrowingRateRow[]): Table => ({
  ruled: true,
  headers: [MONTH_HEADER, ...cells('类型', '后备', '经产', '小计'), { text: '分娩率', width: '64px' }],
  sections: sectionsOf(rows, (row) => {
    const lines = OUTCOMES.map(([label, outcome]): Cell[] => [
      ...cells(label, row[`${outcome}_hb`], row[`${outcome}_jc`]),
      { text: row[`${outcome}_xj`], tone: 'accent' },
    ])
    return block(row, lines, percent(row.fml))
  }),
})

const PARITIES: Parity[] = [0, 1, 2, 3, 4, 5, 6, 7, 'Over7']

export const parities = ([record]: ParityRecord[]): Table => ({
  align: 'center',
  headers: cells('胎次', '头数', '占比'),
  sections: PARITIES.map((parity) => {
    const label = parity === 'Over7' ? '7胎以上' : `${parity}胎`
    return { lines: [cells(label, record?.[`num${parity}`], percent(record?.[`percentage${parity}`]))] }
  }),
})

const SOW_STATES: Field<CurrentStockRecord>[] = [
  ['配种', 'hybridization'],
  ['空怀', 'empty'],
  ['返情', 'reLove'],
  ['流产', 'abortion'],
  ['妊娠', 'gestation'],
  ['哺乳', 'lactation'],
  ['断奶', 'weaning'],
  ['合计', 'total', 'accent'],
]

export const sowStates = ([record]: CurrentStockRecord[]): Table => ({
  align: 'left',
  headers: cells('状态', '存栏'),
  sections: SOW_STATES.map((field) => {
    const label: Cell = { text: field[0], tone: field[1] === 'total' ? 'accent' : undefined }
    return { lines: [[label, record ? cellOf(record, field) : { text: '-' }]] }
  }),
})
