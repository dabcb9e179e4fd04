import { untilScopeEnds } from '@/runtime'

export interface LatestOptions {
  /**
   * A turn counts until a newer one has been answered. For the same question asked so often that, on a slow
   * network, no answer would arrive before the next is asked.
   */
  overlapping?: boolean
}

/**
 * Guards against late answers. Each call starts a turn and returns a test of whether that turn is still
 * the newest, and its page still open: `const isCurrent = nextTurn(); await …; if (!isCurrent()) return`.
 */
export function useLatest({ overlapping = false }: LatestOptions = {}): () => () => boolean {
  let newest = 0
  let answered = 0
  let ended = false
  untilScopeEnds(() => (ended = true))
  return () => {
    const turn = ++newest
    return () => {
      answered = Math.max(answered, turn)
      return !ended && turn === (overlapping ? answered : newest)
    }
  }
}
