import { reactive } from 'vue'
import { coalesce } from '@/common/timing'
import type { FarmResult } from '@/network/http/farm-result'
import { untilScopeEnds } from '@/runtime'
import type { FreshState } from './fresh'
import { checkAfterLostAnswer, statusOf, whileLoading } from './load-state'
import { registerRead } from './page-reads'
import { useLatest } from './use-latest'

export interface RemoteOptions<Data> {
  /** Load at once. @default true */
  immediate?: boolean
  /** One load in flight and one trailing. For the same question asked faster than it is answered. */
  coalesced?: boolean
  /** When to show the empty view although there is data, such as for an empty list. */
  isEmpty?: (data: Data) => boolean
  /** Runs for every answer that counts and has data. */
  onData?: (data: Data) => void
}

export interface Remote<Data> extends FreshState {
  /** The newest successful answer's data. A failure keeps it. */
  data: Data | undefined
  /** Resolves with the result, or with nothing when a newer load has overtaken it. */
  reload(): Promise<FarmResult<Data> | undefined>
}

/** One farm call as state to draw from. Only the newest load's answer counts. */
export function useRemote<Data>(
  load: () => Promise<FarmResult<Data>>,
  { immediate = true, isEmpty, onData, coalesced }: RemoteOptions<Data> = {},
): Remote<Data> {
  const nextTurn = useLatest()
  const reload = coalesced ? coalesce(loadOnce) : loadOnce
  let ended = false
  untilScopeEnds(() => (ended = true))
  const remote = reactive({
    data: undefined,
    fresh: false,
    busy: false,
    status: 'idle',
    message: '',
    reload,
  }) as Remote<Data>

  async function loadOnce() {
    if (ended) return
    const isCurrent = nextTurn()
    remote.status = whileLoading(remote.status)
    remote.fresh = false
    remote.busy = true
    const result = await load()
    if (!isCurrent()) return
    remote.busy = false
    remote.status = statusOf(result)
    remote.message = result.msg
    if (remote.status === 'content') {
      remote.fresh = true
      const data = (remote.data = result.data ?? undefined)
      if (!data || isEmpty?.(data)) remote.status = 'empty'
      if (data) onData?.(data)
    }
    return result
  }

  registerRead(remote)
  // With `onData` it may fill a form, which must keep what was typed.
  if (!onData) checkAfterLostAnswer(remote)
  if (immediate) void reload()
  return remote
}
