import { sameId } from '@/common/values'
import type { ModuleNode } from '@/network/http/farm-api/shell/menus'
import { flattenTree } from '@/page-kit'
import { FEED_ORDERS } from './home-modules'

/** Of the platform's group "OTHER" the app offers only feed orders, and offers it last. */
export function offeredGroups(groups: readonly ModuleNode[]): ModuleNode[] {
  const other = groups.find(({ id }) => id === 'OTHER')
  const children = other?.children?.filter(({ id }) => sameId(id, FEED_ORDERS))
  return [...groups.filter((group) => group !== other), ...(other ? [{ ...other, children }] : [])].filter(
    (group) => group.children?.length,
  )
}

/** A group holds either modules, or sub-groups that do. */
export function sectionsOf({ children }: ModuleNode): { heading?: string; items: ModuleNode[] }[] {
  return children?.some((child) => child.children?.length)
    ? children.map((child) => ({ heading: child.name, items: child.children ?? [] }))
    : [{ items: children ?? [] }]
}

export const subscribedIds = (groups: readonly ModuleNode[]) =>
  flattenTree(groups).flatMap(({ id, ext }) => (ext?.subIf ? id : []))
