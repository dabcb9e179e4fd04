import type { FarmResult } from '@/network/http/farm-result'

export type LoadStatus = 'idle' | 'loading' | 'content' | 'empty' | 'network-error' | 'error'

/** What `PageState` draws from: `useRemote` and `usePaging` both make one. */
export interface LoadState {
  status: LoadStatus
  /** The text of the error view. */
  message: string
  /** Resolves with the request's result, by which a pull-down knows whether it has failed. */
  reload(): Promise<unknown>
}

export const hasFailed = ({ status }: LoadState) => status === 'error' || status === 'network-error'

/** A refresh never covers what is already shown. */
export const whileLoading = (status: LoadStatus): LoadStatus =>
  status === 'content' || status === 'empty' ? status : 'loading'

export function statusOf({ code }: FarmResult): LoadStatus {
  return code === 200 ? 'content' : code === 404 ? 'network-error' : 'error'
}
