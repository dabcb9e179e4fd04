import type { FarmResult } from '@/network/http/farm-result'
import { readSignedIn } from '@/network/http/farm-client'
import { readPersistently } from '@/network/http/transport'
import { readUnasked, untilScopeEnds } from '@/runtime'
import type { FreshState } from './fresh'
import { statusOf } from './load-state'
import { isSettling, registerRead } from './page-reads'
import { useLatest } from './use-latest'

/** The fields that `useLoader` keeps. */
export const newFreshState = () =>
  ({ status: 'idle', message: '', fresh: false, busy: false, outdated: false }) satisfies Partial<FreshState>

interface Load<Data> {
  request: () => Promise<FarmResult<Data>>
  /** It answers something else than what is shown, so a failure must take the place of that. */
  isNewQuestion: boolean
  accept: (data: Data | null | undefined) => void
}

interface Shown {
  hasContent(): boolean
  /** Empties it. */
  clear(): void
}

/**
 * What `useRemote` and `usePaging` have in common: only the newest load counts, and one that fails leaves what is shown.
 */
export function useLoader(state: FreshState, { hasContent, clear }: Shown, { isFeed = false } = {}) {
  const nextTurn = useLatest()
  /** What the user asked for has not come yet. */
  let isAwaited = false

  function forget() {
    nextTurn()
    Object.assign(state, newFreshState(), { status: 'loading', outdated: true })
    clear()
  }
  if (!isFeed) registerRead(state, forget)
  // Nobody may go on waiting for what its page no longer takes in.
  untilScopeEnds(() => (state.busy = false))

  /** Resolves with the result, or with nothing when a newer load has overtaken it. */
  return async function run<Data>({ request, isNewQuestion, accept }: Load<Data>) {
    const isCurrent = nextTurn()
    isAwaited ||= isNewQuestion
    const isShowing = state.status === 'content' || state.status === 'empty'
    if (!isShowing) state.status = 'loading'
    state.busy = true
    // It may come before a write whose answer was lost.
    const isEarly = isSettling.value && !isFeed
    const result = await readSignedIn(() => (isShowing ? readPersistently(request) : request()))
    if (!isCurrent()) return
    const status = statusOf(result)
    // It has come so late that the next read is due. It is shown, but whoever waits for a fresh one waits on.
    const isFollowed = status === 'content' && isEarly && !isSettling.value
    state.busy = isFollowed
    state.message = result.msg
    if (status === 'content') {
      isAwaited = false
      state.fresh = !isFollowed
      state.outdated = isEarly
      state.status = status
      accept(result.data)
      if (isFollowed) readUnasked(state.reload)
    } else {
      state.outdated = !state.fresh && hasContent()
      if (isAwaited || !isShowing || !hasContent()) state.status = status
    }
    return result
  }
}
