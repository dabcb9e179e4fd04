import { reactive } from 'vue'
import { coalesce } from '@/common/timing'
import type { FarmResult } from '@/network/http/farm-result'
import { untilScopeEnds } from '@/runtime'
import type { FreshState } from './fresh'
import { newFreshState, useLoader } from './use-loader'

export interface RemoteOptions<Data> {
  /** Load at once. @default true */
  immediate?: boolean
  /** One load in flight and one trailing. For the same question asked faster than it is answered. */
  coalesced?: boolean
  /** When to show the empty view although there is data, such as for an empty list. */
  isEmpty?: (data: Data) => boolean
  /** Runs for every answer that counts and has data. One that fills a form goes through `untilEdited`. */
  onData?: (data: Data) => void
}

export interface Remote<Data> extends FreshState {
  /** The newest successful answer's data. A failure keeps it. */
  data: Data | undefined
  /** Resolves with the result, or with nothing when a newer load has overtaken it. */
  reload(): Promise<FarmResult<Data> | undefined>
  refresh(): Promise<FarmResult<Data> | undefined>
}

/** One farm call as state to draw from. Only the newest load's answer counts. */
export function useRemote<Data>(
  load: () => Promise<FarmResult<Data>>,
  { immediate = true, isEmpty, onData, coalesced }: RemoteOptions<Data> = {},
): Remote<Data> {
  let isNewQuestion = false
  let ended = false
  untilScopeEnds(() => (ended = true))
  const reload = coalesced ? coalesce(loadOnce) : loadOnce
  const remote = reactive({ ...newFreshState(), data: undefined, reload, refresh }) as Remote<Data>
  const run = useLoader(remote, {
    hasContent: () => remote.status === 'content',
    clear: () => (remote.data = undefined),
  })

  async function loadOnce() {
    if (ended) return
    const isAsked = isNewQuestion
    isNewQuestion = false
    remote.fresh = false
    return run({ request: load, isNewQuestion: isAsked, accept })
  }

  function refresh() {
    isNewQuestion = true
    return reload()
  }

  function accept(answer: Data | null | undefined) {
    const data = (remote.data = answer ?? undefined)
    if (!data || isEmpty?.(data)) remote.status = 'empty'
    if (data) onData?.(data)
  }

  if (immediate) void reload()
  return remote
}
