/*
 * Lists the kinds of house and sums a figure over them: a missing or non-numeric amount counts as
 * 0, and rounding to six decimals makes 0.1 and 0.2 give 0.3.
 */
import { PALETTE } from '@/common/palette'
import type { Amount, HouseKind } from '@/network/http/farm-api/feeder/hosts.types'

export const HOUSE_KINDS: {
  key: HouseKind
  name: string
  /**
   * Set for `gz` alone, where it differs from `name`.
   */
  feedName?: string
  color: string
}[] = [
  { key: 'ph', name: '配怀舍', color: PALETTE.blue },
  { key: 'hb', name: '后备舍', color: PALETTE.tangerine },
  { key: 'gz', name: '公猪站', feedName: '公猪舍', color: PALETTE.teal },
  { key: 'fm', name: '分娩舍', color: PALETTE.cyan },
  { key: 'by', name: '保育舍', color: PALETTE.violet },
]

/** Over all kinds, without the tail that adding decimals leaves. */
export const sumOfKinds = (amountOf: (key: HouseKind) => Amount | undefined) =>
  Number(HOUSE_KINDS.reduce((sum, { key }) => sum + (Number(amountOf(key)) || 0), 0).toFixed(6))
