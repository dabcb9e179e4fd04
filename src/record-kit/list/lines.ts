import { pigStatusesFilter } from '@/common/code-tables'
import type { Line, Shown } from '@/page-kit'

export const remarkLine = (remark: Shown): Line => ['备注', remark, { wide: true }]

/** For a detail page that writes a single dash for what is missing. */
export const dashedLine = (label: string, value: Shown): Line => [label, value, { fallback: '-' }]

export function statusLine(label: string, pigStatus: unknown): Line {
  const status = pigStatusesFilter(pigStatus)
  return [label, status?.name, { fallback: '', color: status?.color }]
}

export const overdueLine = (days: Shown): Line => [
  '超期天数',
  days,
  { color: Number(days) > 0 ? 'var(--color-danger)' : undefined },
]
