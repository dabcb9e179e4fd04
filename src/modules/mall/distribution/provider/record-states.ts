/*
 * Pairs numeric state codes with a label and a theme colour, in one table per kind of record.
 * `stateLine` looks a code up in such a table and returns a labelled line in its colour.
 */
import { lookUp, type CodeTable } from '@/common/code-tables'
import type { Line } from '@/page-kit'

const coloured = (color: string) => (name: string) => ({ name, color })
const grey = coloured('var(--color-text-muted)')
const green = coloured('var(--color-success)')
const red = coloured('var(--color-danger)')

export const COMMISSION_STATES = { 1: red('冻结中'), 2: red('冻结中'), 3: green('已完成') }
export const AUDIT_STATES = { 0: grey('待审核'), 1: green('审核通过'), 2: red('审核失败') }
export const PAYOUT_STATES = { 0: grey('未转账'), 1: green('已转账') }
export const ORDER_STATES = {
  0: grey('待支付'),
  1: grey('待发货'),
  2: grey('部分发货'),
  3: grey('待核销'),
  4: grey('待收货'),
  5: green('已收货'),
  6: green('已完成'),
  9: red('已取消'),
}

export function stateLine(label: string, states: CodeTable<ReturnType<typeof grey>>, code: unknown): Line {
  const state = lookUp(states, code)
  // When the lookup finds nothing, the line keeps its label and has neither name nor colour.
  return [label, state?.name, { color: state?.color }]
}
