import type { FarmResult } from '@/network/http/farm-result'

export type LoadStatus = 'idle' | 'loading' | 'content' | 'empty' | 'network-error' | 'error'

/** What `PageState` draws from: `useRemote` and `usePagedList` both make one. */
export interface LoadState {
  status: LoadStatus
  /** The text of the error view. */
  message: string
  reload(): Promise<unknown>
}

/** A refresh never covers what is already shown. */
export const whileLoading = (status: LoadStatus): LoadStatus =>
  status === 'content' || status === 'empty' ? status : 'loading'

export function statusOf({ code }: FarmResult): LoadStatus {
  return code === 200 ? 'content' : code === 404 ? 'network-error' : 'error'
}
