import type { LineQuantity, StaffOrderLine } from '@/network/http/mall-api/staff-orders'

/** An order's line of which some pieces may be picked. */
export interface SplitLine extends StaffOrderLine {
  checked: boolean
  /** The quantity chosen, and the most that can be. */
  surplus_num: number
  numShow: number
}

export const refundableNum = ({ payNum, refundNum }: StaffOrderLine) => payNum - (refundNum ?? 0)
export const shippableNum = (line: StaffOrderLine) =>
  Math.max(0, refundableNum(line) - (line.deliveryNum ?? 0))

export const splitLines = (
  lines: StaffOrderLine[],
  remaining: (line: StaffOrderLine) => number,
): SplitLine[] =>
  lines.map((line) => ({ ...line, checked: false, surplus_num: remaining(line), numShow: remaining(line) }))

export const quantitiesOf = (lines: SplitLine[]): LineQuantity[] =>
  lines.map(({ id, surplus_num }) => ({ orderDetailId: id, num: surplus_num }))

export const pieceCount = (quantities: LineQuantity[]) => quantities.reduce((sum, { num }) => sum + num, 0)
