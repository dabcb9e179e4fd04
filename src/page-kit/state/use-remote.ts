import { reactive } from 'vue'
import type { FarmResult } from '@/network/http/farm-result'
import { statusOf, whileLoading, type LoadState } from './load-state'
import { useLatest, type LatestOptions } from './use-latest'

export interface RemoteOptions<Data> extends LatestOptions {
  /** Load at once. @default true */
  immediate?: boolean
  /** When to show the empty view although there is data, such as for an empty list. */
  isEmpty?: (data: Data) => boolean
  /** Runs for every answer that counts and has data. */
  onData?: (data: Data) => void
}

export interface Remote<Data> extends LoadState {
  /** The newest successful answer's data. A failure keeps it. */
  data: Data | undefined
  /** Resolves with the result, or with nothing when a newer load has overtaken it. */
  reload(): Promise<FarmResult<Data> | undefined>
}

/** One farm call as state to draw from. Only the newest load's answer counts. */
export function useRemote<Data>(
  load: () => Promise<FarmResult<Data>>,
  { immediate = true, isEmpty, onData, overlapping }: RemoteOptions<Data> = {},
): Remote<Data> {
  const nextTurn = useLatest({ overlapping })
  const remote = reactive({ data: undefined, status: 'idle', message: '', reload }) as Remote<Data>

  async function reload() {
    const isCurrent = nextTurn()
    remote.status = whileLoading(remote.status)
    const result = await load()
    if (!isCurrent()) return
    remote.status = statusOf(result)
    remote.message = result.msg
    if (remote.status === 'content') {
      const data = (remote.data = result.data ?? undefined)
      if (!data || isEmpty?.(data)) remote.status = 'empty'
      if (data) onData?.(data)
    }
    return result
  }

  if (immediate) void reload()
  return remote
}
