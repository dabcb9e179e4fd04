import { getFollowNoteList, getRecommendAuthorList } from '@/network/http/mall-api/community'
import { showToast } from '@/runtime'
import { usePager } from '../../kit'

/** The notes of the authors whom the user follows and, where those end, more authors to follow. */
export function useFollowFeed() {
  const authors = usePager(getRecommendAuthorList, {
    immediate: false,
    endsBy: 'totalPage',
    onError: showToast,
  })
  const notes = usePager(getFollowNoteList, {
    immediate: false,
    endsBy: 'totalPage',
    onPage() {
      if (notes.finished) void authors.restart()
    },
    onError(message) {
      showToast(message)
      if (!notes.rows.length) void authors.restart()
    },
  })
  // The feed is waited for from the first moment, though it starts only once the token has been checked.
  notes.status = 'loading'
  let started = false

  /** Loads once; after that only pulling down does. */
  function start() {
    if (!started) void notes.reload()
    started = true
  }

  return { notes, authors, start }
}
