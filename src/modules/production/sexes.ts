import { sameId, type Id } from '@/common/values'

export const BOAR = 1
export const SOW = 2

export const sexName = (type: unknown) => (sameId(type, BOAR) ? '公猪' : '母猪')

export const SEX_OPTIONS = [BOAR, SOW].map((value) => ({ value, label: sexName(value) }))

/** For the drop-down of a list of pigs. */
export const SEXES: { text: string; value: Id }[] = [
  { text: '全部', value: '' },
  ...SEX_OPTIONS.map(({ label, value }) => ({ text: label, value })),
]
