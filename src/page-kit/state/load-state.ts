import type { FarmResult } from '@/network/http/farm-result'

export type LoadStatus = 'idle' | 'loading' | 'content' | 'empty' | 'network-error' | 'error'

/** What `PageState` draws from: `useRemote` and `usePaging` both make one. */
export interface LoadState {
  status: LoadStatus
  /** The text of the error view. */
  message: string
  /** What is shown may have changed since: it could not be read again, or a write's answer was lost. */
  outdated: boolean
  /**
   * Reads again what is shown. Nothing changes until that has succeeded, and a failure only marks what is shown as
   * outdated. Resolves with the request's result.
   */
  reload(): Promise<unknown>
  /**
   * For what the user asks for: another date, a pull-down. What is shown stays until the answer has come, but a failure
   * takes its place.
   */
  refresh?(): Promise<unknown>
}

export const hasFailed = ({ status }: Pick<LoadState, 'status'>) =>
  status === 'error' || status === 'network-error'

/** A refusal says why, so it must not pass for a bad network. */
export function statusOf({ code, refusal }: FarmResult): LoadStatus {
  if (code === 200) return 'content'
  return code === 404 && refusal === undefined ? 'network-error' : 'error'
}
