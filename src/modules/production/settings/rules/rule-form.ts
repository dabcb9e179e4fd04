import type { Field } from '@/record-kit'

export const VALUE_RANGE = { min: 0, max: 999 }

export const REMARK_FIELD = { kind: 'textarea', key: 'remark', label: '备注' } as const satisfies Field
