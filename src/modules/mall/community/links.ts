/*
 * Gathers the ways to the community's pages, so that callers pass ids and not paths. The paths
 * must match those in routes.ts, which are written without the leading slash.
 */
import type { Id } from '@/common/values'
import { navigateTo } from '@/runtime'

export const goNoteSearch = () => navigateTo('/mall/pages/discover/discover_search_list/index')

export const goTopic = (topicId: Id) =>
  navigateTo('/mall/pages/discover/discover_note_topic/index', { topicId })

export const goFollowList = (type: 'follow' | 'fans') =>
  navigateTo('/mall/pages/discover/discover_follow/index', { type })

/** A new note without an id. */
export const goNoteEditor = (noteId?: Id) =>
  navigateTo('/mall/pages/discover/discover_release/index', { noteId })
