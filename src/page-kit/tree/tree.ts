import type { Id } from '@/common/values'
import { rowKeys } from '../list/row-key'

export interface TreeNode {
  id: Id | null
  name: string
  children?: this[] | null
}

export interface TreeRow<Node> {
  node: Node
  /** The ids from the top down. A company and a farm can share one, and still have keys of their own. */
  key: string
  level: number
  /** Missing when there is nothing to show beneath it. */
  open?: boolean
}

export type TickState = 'on' | 'partly' | 'off'

/** Every node, each before its children. */
export function flattenTree<Node extends TreeNode>(nodes: readonly Node[] | null | undefined): Node[] {
  return (nodes ?? []).flatMap((node) => [node, ...flattenTree(node.children)])
}

export function nameFilter(keyword: string, matchCase = false): (node: TreeNode) => boolean {
  const fold = (text: string) => (matchCase ? text : text.toLowerCase())
  return ({ name }) => fold(name ?? '').includes(fold(keyword))
}

/** The lines to draw: the nodes that match and those above them, as far as their branches are open. */
export function treeRows<Node extends TreeNode>(
  roots: readonly Node[],
  matches: (node: Node) => boolean,
  isOpen: (key: string) => boolean,
): TreeRow<Node>[] {
  function walk(nodes: readonly Node[], above: string, level: number): TreeRow<Node>[] {
    const keys = rowKeys(nodes.map(({ id, name }) => id ?? name))
    return nodes.flatMap((node, index) => {
      const key = `${above}/${keys[index]}`
      const below = walk(node.children ?? [], key, level + 1)
      if (!below.length) return matches(node) ? [{ node, key, level }] : []
      const open = isOpen(key)
      return [{ node, key, level, open }, ...(open ? below : [])]
    })
  }
  return walk(roots, '', 0)
}

/** Whether a search for `keyword` still shows the node whose `mark` is on. What it hides must not be acted on. */
export const findsTicked = <Node extends TreeNode>(
  roots: readonly Node[] | null | undefined,
  keyword: string,
  mark: (node: Node) => TickState | undefined,
) => treeRows(roots ?? [], nameFilter(keyword), () => true).some(({ node }) => mark(node) === 'on')

export const idSet = (ids: readonly Id[] | null | undefined) => new Set(ids?.map(String))

const isLeaf = ({ children }: TreeNode) => !children?.length

/** One list holds the ids of both, and a company and a farm can share one. It then stands for the leaf alone. */
function ownsItsId(roots: readonly TreeNode[]): (node: TreeNode) => boolean {
  const leafIds = new Set(
    flattenTree(roots)
      .filter(isLeaf)
      .map(({ id }) => String(id)),
  )
  return (node) => isLeaf(node) || !leafIds.has(String(node.id))
}

function listedIn(roots: readonly TreeNode[], ids: readonly Id[] | null | undefined) {
  const [listed, owns] = [idSet(ids), ownsItsId(roots)]
  return (node: TreeNode) => owns(node) && listed.has(String(node.id))
}

/** Gives each node's box. A branch is full only when all beneath it is, even if it is listed itself. */
export function tickStates(roots: readonly TreeNode[], ids: readonly Id[] | null | undefined) {
  const isListed = listedIn(roots, ids)
  return function stateOf(node: TreeNode): TickState {
    const below = node.children?.map(stateOf) ?? []
    if (!below.length) return isListed(node) ? 'on' : 'off'
    if (below.every((state) => state === 'on')) return 'on'
    return isListed(node) || below.some((state) => state !== 'off') ? 'partly' : 'off'
  }
}

/** The leaves that a box stands for. While the tree is searched, those are the ones that it still shows. */
function leavesOf(node: TreeNode, matches: (node: TreeNode) => boolean): TreeNode[] {
  const found = (node.children ?? []).flatMap((child) => leavesOf(child, matches))
  return found.length || !matches(node) ? found : flattenTree([node]).filter(isLeaf)
}

/**
 * The ticked ids after a tap on `target`'s box: its leaves follow it, and a branch is listed exactly when it is fully
 * ticked. Other ids stay, even those that the tree does not know.
 */
export function toggleTick(
  roots: readonly TreeNode[],
  ids: readonly Id[],
  target: TreeNode,
  matches: (node: TreeNode) => boolean = () => true,
): Id[] {
  const owns = ownsItsId(roots)
  function withTicks(nodes: readonly TreeNode[], isOn: (node: TreeNode) => boolean): Id[] {
    const ticked = new Map(ids.map((id) => [String(id), id]))
    for (const node of nodes) {
      if (node.id === null || !owns(node)) continue
      if (isOn(node)) ticked.set(String(node.id), node.id)
      else ticked.delete(String(node.id))
    }
    return [...ticked.values()]
  }

  const leaves = leavesOf(target, matches)
  const stateBefore = tickStates(roots, ids)
  const on = !leaves.every((leaf) => stateBefore(leaf) === 'on')
  const stateNow = tickStates(
    roots,
    withTicks(leaves, () => on),
  )
  const followers = [...flattenTree([target]), ...(ancestorsOf(target, roots) ?? [])]
  return withTicks(followers, (node) => stateNow(node) === 'on')
}

/** The nearest first. */
function ancestorsOf(target: TreeNode, nodes: readonly TreeNode[]): TreeNode[] | undefined {
  if (nodes.includes(target)) return []
  for (const node of nodes) {
    const below = ancestorsOf(target, node.children ?? [])
    if (below) return [...below, node]
  }
}

/** The names of the nodes whose ids are listed, those beneath a node before it. */
export function getChidLabelTree(ids: readonly Id[] | null | undefined, roots: readonly TreeNode[]) {
  const isListed = listedIn(roots, ids)
  const walk = (nodes: readonly TreeNode[]): string[] =>
    nodes.flatMap((node) => [...walk(node.children ?? []), ...(isListed(node) ? [node.name] : [])])
  return walk(roots)
}
