// What the forms and lists of young pigs have in common.
import { schemaOf } from '@/page-kit'
import { operatorField } from '@/record-kit'
import { showNotice } from '@/runtime'

/** Required, but filled from the start, so it has no star. */
export const OPERATOR = { ...operatorField('操作人'), star: false } as const

export const ONE_LINE_REMARK = { kind: 'text', key: 'remark', label: '备注' } as const

export const dayField = <Key extends string>(key: Key, label: string) =>
  ({ kind: 'date', key, label, required: `请选择${label}`, max: 'today' }) as const

/** A head count above 0. `missing` and `zero` are its two messages. */
export const countField = <Key extends string>(
  key: Key,
  label: string,
  { digits, missing, zero }: { digits: number; missing: string; zero: string },
) => ({ kind: 'number', key, label, mask: { digits }, required: missing, rule: aboveZero(zero) }) as const

const aboveZero = (message: string) => () => schemaOf('number').moreThan(0, message)

export const asNotice = (problem: string) => showNotice('提示', problem)

/** Toasts the server's message, and closes the page a second later. */
export const TOAST_AND_BACK = { success: 'toast', backAfter: 1000 } as const

/** A search sheet that opens with the filter in force, and sends every key from the first request on. */
export const FULL_SEARCH = { opensWith: 'applied', sendEmpty: true } as const

export const periodSearch = (label: string) => ({ kind: 'dates', label, keepsLimits: true }) as const
