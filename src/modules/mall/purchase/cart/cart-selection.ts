import type { Id } from '@/common/values'
import type { CartLine } from '@/network/http/mall-api/cart'

type Line = Pick<CartLine, 'id' | 'stock' | 'attrStatus'>

export interface Selection {
  ticked: readonly Id[]
  /** Any line can be deleted or collected; only one with a SKU in stock can be bought. */
  isManaging: boolean
}

const selectable = <Row extends Line>(lines: Row[], { isManaging }: Selection) =>
  lines.filter(({ attrStatus, stock }) => isManaging || (attrStatus && Number(stock) > 0))

export const chosenOf = <Row extends Line>(lines: Row[], selection: Selection) =>
  selectable(lines, selection).filter(({ id }) => selection.ticked.includes(id))

/** The tick box of a line, a shop or the whole cart. */
export function markOf(lines: Line[], selection: Selection): 'on' | 'off' | 'disabled' {
  const { length } = selectable(lines, selection)
  return !length ? 'disabled' : chosenOf(lines, selection).length === length ? 'on' : 'off'
}

/** After a tap on the tick box that stands for these lines. */
export function toggled(lines: Line[], selection: Selection): Selection {
  const ids = selectable(lines, selection).map(({ id }) => id)
  const others = selection.ticked.filter((id) => !ids.includes(id))
  return { ...selection, ticked: markOf(lines, selection) === 'on' ? others : [...others, ...ids] }
}

/** "全选" carries over to the other mode's lines. */
export function withModeSwitched(lines: Line[], selection: Selection): Selection {
  const next = { ...selection, isManaging: !selection.isManaging }
  const kept = markOf(lines, selection) === 'on' ? selectable(lines, next) : chosenOf(lines, next)
  return { ...next, ticked: kept.map(({ id }) => id) }
}
