import { numberMask } from '@/common/number-mask'
import type { ReserveRow } from '@/network/http/farm-api/production/fattening.types'

const MAX_ROWS = 100

/** The count of typed pigs: never 0, and at most the group's head count and a hundred. */
export function rowCountMask(headCount?: number) {
  const mask = numberMask({ digits: 10, max: Math.min(headCount || MAX_ROWS, MAX_ROWS) })
  return (text: string) => mask(text).replace(/^0$/, '')
}

export const newRow = (): ReserveRow => ({
  earNumber: '',
  inHouseId: '',
  inHouse: '',
  inHouseColumnsId: '',
  inHouseColumns: '',
})

export const newRows = () => Array.from({ length: MAX_ROWS }, newRow)

export function rowProblem(rows: readonly ReserveRow[]) {
  for (const { earNumber, inHouseId } of rows) {
    if (!earNumber.trim()) return '请完善后备猪耳号'
    if (!inHouseId) return '请完善转入栋舍'
  }
}
