/*
 * Adds a watcher to useMallRemote, so that callers need no handler of their own to show why a load
 * failed.
 */
import { watch } from 'vue'
import { hasFailed } from '@/page-kit'
import { showToast } from '@/runtime'
import { useMallRemote } from '../kit'

/** `useMallRemote` that also toasts each failure. */
export const useToldRemote: typeof useMallRemote = (load, options) => {
  const remote = useMallRemote(load, options)
  watch(
    () => [remote.status, remote.message],
    () => hasFailed(remote) && showToast(remote.message),
  )
  return remote
}
