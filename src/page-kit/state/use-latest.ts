import { untilScopeEnds } from '@/runtime'

/**
 * Guards against late answers. Each call starts a turn and returns a test of whether that turn is still
 * the newest, and its page still open: `const isCurrent = nextTurn(); await …; if (!isCurrent()) return`.
 */
export function useLatest(): () => () => boolean {
  let newest = 0
  let ended = false
  untilScopeEnds(() => (ended = true))
  return () => {
    const turn = ++newest
    return () => !ended && turn === newest
  }
}
