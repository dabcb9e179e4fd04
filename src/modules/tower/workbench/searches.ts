import type { SearchField, SearchOptions } from '@/page-kit'

export const PERIOD_SEARCH = {
  kind: 'dates',
  label: '日期',
  openEnded: { ordered: true },
  omitEmpty: true,
} as const satisfies SearchField

/** The search sheet of the feed reports and of the bills. */
export const DOCUMENT_SEARCH = {
  fields: [PERIOD_SEARCH, { kind: 'text', key: 'number', label: '单据号', placeholder: '请输入单据号' }],
  initial: { number: '', startTime: '', endTime: '' },
  opensWith: 'nothing',
  persistent: true,
} as const satisfies SearchOptions
