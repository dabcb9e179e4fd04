// What `FigureTable` draws. Each report and statistic turns its answer into one of these.
import type { Figure } from '@/network/http/farm-api/production/statistics.types'
import type { FarmResult } from '@/network/http/farm-result'

export interface Cell {
  text: Figure
  tone?: 'accent' | 'muted' | 'title'
  indented?: boolean
  rowspan?: number
  colspan?: number
}

export interface Header extends Cell {
  /** Columns without one share the rest equally. */
  width?: string
}

/** Lines that belong together, such as a month's. */
export interface Section {
  lines: Cell[][]
  isTotal?: boolean
}

export interface Table {
  headers: Header[]
  sections: Section[]
  /** Puts every column to one side. Otherwise the first is at the left and the others are centred. */
  align?: 'left' | 'center'
  /** Draws a dashed rule between a section's lines. */
  ruled?: boolean
}

export const cells = (...texts: Figure[]): Cell[] => texts.map((text) => ({ text }))

/** The same result with its rows laid out. One that has no rows has no table, unless `otherwise` gives some. */
export function withTable<Row>(
  result: FarmResult<Row[]>,
  layOut: (rows: Row[]) => Table,
  otherwise?: Row[],
): FarmResult<Table> {
  const rows = result.isOk && Array.isArray(result.data) ? result.data : otherwise
  return { ...result, data: rows && layOut(rows) }
}
