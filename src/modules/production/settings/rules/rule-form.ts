import type { Field } from '@/record-kit'
import { usePage } from '@/runtime'

export const VALUE_RANGE = { min: 0, max: 999 }

export const REMARK_FIELD = { kind: 'textarea', key: 'remark', label: '备注' } as const satisfies Field

/** The rule that a list has handed to its form; none when the form is to add one. */
export function useHandedRule<Rule extends object>(): Rule | undefined {
  const page = usePage()
  return page.query.action === '编辑' ? page.json<Rule>('data') : undefined
}
