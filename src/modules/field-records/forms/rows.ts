// The rows of the field forms. Whatever a row is called, it edits a fostering record, and many edit the same field.
import type { FosteringValues, pigletBoardingRules } from '@/modules/production'

/** The fostering record, and what some forms hold beside it without ever sending it. */
export interface FieldValues extends FosteringValues {
  planFlag?: boolean
  openFlag?: boolean
  carStatus?: number
  carClassify?: number
  carType?: number
  cleanNum?: string
}

type RuledField = keyof typeof pigletBoardingRules
type ChoiceKey = 'carStatus' | 'carClassify' | 'carType'

export type Row = {
  label?: string
  starred?: boolean
  /** The field whose rule this row brings to the form. It need not be the one that the row edits. */
  declares?: RuledField
} & (
  | { kind: 'sow'; side: 'Out' | 'In'; /** Without the line about her litter. */ bare?: boolean }
  | { kind: 'count'; key: 'transferNumber' | 'cleanNum'; arrow?: boolean }
  | { kind: 'text'; key: 'remark' | 'operatorStr' }
  | { kind: 'tick'; key: 'planFlag' | 'openFlag' }
  | { kind: 'choice'; key: ChoiceKey; options: { label: string; value: number }[] }
  | { kind: 'fixed'; text?: string; arrow?: boolean }
  | { kind: 'date' }
  | { kind: 'operator' }
  | { kind: 'photos' }
)

export const sow = (label: string, side: 'Out' | 'In', { bare = false } = {}): Row => ({
  kind: 'sow',
  label,
  side,
  bare,
  declares: `pigEarNumber${side}`,
})

export const count = (label: string, { arrow = false } = {}): Row => ({
  kind: 'count',
  key: 'transferNumber',
  label,
  arrow,
  declares: 'transferNumber',
})

export const counts = (...labels: string[]) => labels.map((label) => count(label))

export const date = (label: string): Row => ({ kind: 'date', label, declares: 'transferDate' })

export const operator = (label = '操作人'): Row => ({ kind: 'operator', label, declares: 'operatorId' })

export const choice = (label: string, key: ChoiceKey, texts: string[]): Row => ({
  kind: 'choice',
  label,
  key,
  options: texts.map((text, value) => ({ label: text, value })),
})

export const starred = (...rows: Row[]) => rows.map((row): Row => ({ ...row, starred: true }))

export const REMARK: Row = { kind: 'text', key: 'remark', label: '备注' }
export const PHOTOS: Row = { kind: 'photos' }

/** The field whose error stands under this row: of the rows that declare one field, the last shows it. */
export const checkedBy = (row: Row, rows: readonly Row[]) =>
  rows.filter(({ declares }) => declares === row.declares).at(-1) === row ? row.declares : undefined
