/** The mall writes an amount now as a number, now as text. Reckon with `decimal`. */
export type Money = number | string

/** The `type` of a bill's or a commission's entry. Any other is money out. */
export const MONEY_IN = 1

export interface MallPaging {
  /** From 1. */
  page: number
  limit: number
}

export interface MallPage<Row> {
  list?: Row[] | null
  total?: number
  totalPage?: number
}

/** Records of one month. A month may go on in the first group of the next page. */
export interface MonthGroup<Entry> {
  month: string
  list?: Entry[] | null
}
