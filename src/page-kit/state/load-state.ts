import type { FarmResult } from '@/network/http/farm-result'
import { answerLost } from '@/runtime'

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

/** A refusal says why, so it must not pass for a bad network. */
export function statusOf({ code, refusal }: FarmResult): LoadStatus {
  if (code === 200) return 'content'
  return code === 404 && refusal === undefined ? 'network-error' : 'error'
}

/** Loads again when a write may have changed what is shown. Should that read fail too, what is shown stays. */
export function checkAfterLostAnswer(state: LoadState) {
  answerLost.on(async () => {
    const { status } = state
    if (status === 'idle' || status === 'loading') return
    await state.reload()
    if (hasFailed(state)) state.status = status
  })
}
