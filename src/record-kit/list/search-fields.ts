import type { SearchField } from '@/page-kit'
import { useHouses } from '../choices'

export const EAR_NUMBER_SEARCH = {
  kind: 'text',
  key: 'earNumber',
  label: '猪只耳号',
} as const satisfies SearchField

/** The wording of a period whose empty boxes say "开始日期" and "结束日期". */
export const PLAIN_DATES = { word: '日期', prompt: '' }

/** A period in that wording, whose calendars stay limited by the days chosen before. */
export const plainPeriod = (label = '日期') =>
  ({ kind: 'dates', label, wording: PLAIN_DATES, keepsLimits: true }) as const satisfies SearchField

/** The farm's houses as chips. They are asked for at once, so that they are there when the sheet opens. */
export function useHouseSearch() {
  const houses = useHouses()
  return {
    kind: 'chips',
    key: 'pigHouseId',
    label: '所在栋舍',
    folded: true,
    options: () => houses.value.map(({ id, name }) => ({ value: id, label: name })),
  } as const satisfies SearchField
}
