// How a house is divided into pens. The platform makes the pens once, when the house is created.
import type { Id } from '@/common/values'

export const PEN_MODE = { numbered: '1', rows: '2' }
export const MAX_ROWS = 1000
export const BAD_PEN_COUNT = '栏数为1~999之间整数'

export interface PenRow {
  row: string
  columns: Id
}

/** A whole number from 1 up, without a leading zero. */
export const isCount = (value: unknown, max = Infinity) =>
  /^[1-9]\d*$/.test(String(value)) && Number(value) <= max
export const isPenCount = (value: unknown) => isCount(value, 999)

export function rowsProblem(rows: readonly PenRow[]): string | undefined {
  if (!rows.length) return '请添加排栏分布'
  if (rows.some(({ row }) => !row)) return '请填写排号'
  if (rows.some(({ columns }) => !isPenCount(columns))) return BAD_PEN_COUNT
  if (new Set(rows.map(({ row }) => row)).size < rows.length) return '排号存在重复项！'
}

/** What speaks against adding `count` rows of `columns` pens to those `standing`. */
export function furtherRowsProblem(standing: number, count: string, columns: string): string | undefined {
  if (!count) return '请输入添加排号数量'
  if (!columns) return '请输入添加栏位数量'
  if (!isCount(count)) return '请输入有效的正整数作为排号数量'
  if (!isCount(columns)) return '请输入有效的正整数作为栏位数量'
  if (Number(count) >= 100) return '排号数量不能大于100行'
  if (standing + Number(count) > MAX_ROWS) return '总排栏数不能超过1000条'
}

export const furtherRows = (standing: number, count: string, columns: string): PenRow[] =>
  Array.from({ length: Number(count) }, (_, index) => ({ row: String(standing + index + 1), columns }))
