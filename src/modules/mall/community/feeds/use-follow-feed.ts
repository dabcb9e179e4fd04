import { getFollowNoteList, getRecommendAuthorList } from '@/network/http/mall-api/community'
import { showToast } from '@/runtime'
import { usePager } from '../../kit'

/** The notes of the authors whom the user follows and, where those end, more authors to follow. */
export function useFollowFeed() {
  const authors = usePager(getRecommendAuthorList, { immediate: false, onError: showToast })
  const notes = usePager(getFollowNoteList, {
    immediate: false,
    onPage() {
      if (notes.finished) void authors.reload()
    },
    onError(message) {
      showToast(message)
      if (!notes.rows.length) void authors.reload()
    },
  })
  let started = false

  /** Loads once; after that only pulling down does. */
  function start() {
    if (!started) void notes.loadMore()
    started = true
  }

  return { notes, authors, start }
}
