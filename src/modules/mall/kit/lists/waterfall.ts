/**
 * The positions of the cards in the left and in the right column. Cards alternate, so that they keep their places
 * as the list grows; only the last one or two go wherever there is room, which evens out the foot.
 */
export function splitColumns(count: number, heightOf: (position: number) => number): [number[], number[]] {
  const heldBack = count < 3 ? 0 : count <= 7 ? 1 : 2
  const [left, right]: [number[], number[]] = [[], []]
  const height = (column: number[]) => column.reduce((sum, position) => sum + heightOf(position), 0)
  for (let position = 0; position < count; position++) {
    const goesRight = position < count - heldBack ? position % 2 : height(left) > height(right)
    ;(goesRight ? right : left).push(position)
  }
  return [left, right]
}
