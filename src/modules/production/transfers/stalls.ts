// The two ways of moving pigs into stalls, and the tree in which the second way chooses its pens.
import { hasValue, sameId, type Id } from '@/common/values'
import type { PenMove, PenTreeNode } from '@/network/http/farm-api/production/transfers.types'
import type { Problem } from '@/page-kit'
import type { KnownPlace } from '../pigs-now'

export const MAX_MOVES = 20
const NO_PEN_CHOSEN = '请选择栏位'

/** An empty pen, and the pig that is to go into it. */
export interface PenRow {
  id: Id
  code: string
  /** As typed. It names a pig only once a suggestion has been chosen. */
  earNumber: string
  pig?: KnownPlace & { id: Id }
}

export function penRowsProblem(rows: readonly PenRow[]): Problem {
  if (!rows.length) return NO_PEN_CHOSEN
  const blank = rows.filter(({ earNumber }) => !earNumber.trim())
  if (blank.length) return `请输入栏位${blank.map(({ code }) => code).join('、')}的猪只耳号`
  return rows.some(({ pig }) => !pig) && '请选择要转栏的猪只耳号'
}

export const movesOfPenRows = (rows: readonly PenRow[]): PenMove[] =>
  rows.flatMap(({ id, pig }) => (pig ? [{ colId: id, pigId: pig.id }] : []))

export type Side = 'start' | 'end'

/** From the house type down to the pen. */
export type PenPath = readonly PenTreeNode[]

export type StallMove = Partial<Record<Side, PenPath>> & { key: number }

export const penOf = (path?: PenPath) => path?.[2]
export const pathText = (path?: PenPath) => path?.map(({ name }) => name).join('/')

/** The complete ones among the moves. */
export const movesOfStalls = (moves: readonly StallMove[]): PenMove[] =>
  moves.flatMap(({ start, end }) => {
    const [pigId, colId] = [penOf(start)?.ext, penOf(end)?.id]
    return hasValue(pigId) && hasValue(colId) ? [{ pigId, colId }] : []
  })

export const stallMovesProblem = (moves: readonly StallMove[]): Problem =>
  (!moves.length || movesOfStalls(moves).length < moves.length) && NO_PEN_CHOSEN

/** Has each move begin with the pig that stands in its pen by now, and names the pens that hold another. */
export function takeNewPigs(moves: readonly StallMove[], tree: readonly PenTreeNode[]) {
  const pens = tree.flatMap(({ children }) => children ?? []).flatMap(({ children }) => children ?? [])
  return moves.flatMap(({ start }) => {
    const pen = penOf(start)
    const now = pens.find(({ id }) => sameId(id, pen?.id))
    if (!pen || !now || sameId(now.ext, pen.ext)) return []
    pen.ext = now.ext
    return `${pathText(start)}的猪只已变化`
  })
}

/** A move starts at an occupied pen and ends at an empty one. Branches without such a pen are left out. */
export function treeFor(side: Side, tree: readonly PenTreeNode[]): PenTreeNode[] {
  const prune = (nodes: readonly PenTreeNode[], levelsBelow: number): PenTreeNode[] =>
    levelsBelow
      ? nodes
          .map((node) => ({ ...node, children: prune(node.children ?? [], levelsBelow - 1) }))
          .filter(({ children }) => children.length)
      : nodes.filter(({ ext }) => hasValue(ext) === (side === 'start'))
  return prune(tree, 2)
}
