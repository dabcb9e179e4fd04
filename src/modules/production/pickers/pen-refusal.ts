import { hasValue, sameId } from '@/common/values'
import type { HouseColumn } from '@/network/http/farm-api/production/herd.types'
import type { PenHolder } from '@/record-kit'

/** Codes repeat from house to house, so they count only for a row that has no pen id. */
function holds(row: PenHolder, pen: HouseColumn): boolean {
  const ids = [row.inPigHouseColumnsId, row.inPigHouseColumnsIdChild].filter(hasValue)
  return ids.length
    ? ids.some((id) => sameId(id, pen.id))
    : [row.inPigHouseColumnsIdStr, row.inPigHouseColumnsIdChildStr].includes(pen.code)
}

/** Why a pen cannot be chosen, given the rows of the form that asks. */
export function penRefusal(pen: HouseColumn, rows: readonly PenHolder[]): string | undefined {
  if (pen.pigId) return `该${pen.code}栏位有猪，请重新选择`
  if (rows.some((row) => holds(row, pen))) return `该${pen.code}栏位已被选中，请重新选择`
}
