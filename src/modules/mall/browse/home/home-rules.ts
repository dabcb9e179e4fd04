import type { Id } from '@/common/values'
import type { Query } from '@/runtime'
import { readScene } from '../../blocks'

/** The page that a link asks for, and its promoter: 0 for none, and absent when the link names no page. */
export function readHomeQuery(query: Query): { pageId: Id; promoter?: Id } {
  if (!query.scene && query.id === undefined) return { pageId: 0 }
  const { id, sd } = query.scene ? readScene(query.scene) : query
  return { pageId: id || 0, promoter: sd || 0 }
}

/** The image host that the logo's address gives away, if it does. The host takes the doubled slash. */
export function imageHostOf(logoUrl: string | null | undefined): string | undefined {
  const end = logoUrl?.indexOf('tavrinimage') ?? -1
  return end > 0 ? `${logoUrl?.slice(0, end)}/` : undefined
}
