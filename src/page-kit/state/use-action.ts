import { ref } from 'vue'
import type { FarmResult } from '@/network/http/farm-result'
import { countTapOnce, showToast, withWaiting } from '@/runtime'

/** A button's handler that runs once for a double tap, and ignores taps while it is still running. */
export function useAction<Args extends unknown[]>(task: (...args: Args) => unknown) {
  const busy = ref(false)
  async function run(...args: Args): Promise<void> {
    if (busy.value) return
    busy.value = true
    countTapOnce()
    try {
      await task(...args)
    } finally {
      busy.value = false
    }
  }
  return Object.defineProperty(run, 'busy', { get: () => busy.value }) as typeof run & {
    readonly busy: boolean
  }
}

/** Waits for a farm call behind the waiting indicator and toasts a failure. Resolves only a success. */
export async function submit<Data>(
  call: Promise<FarmResult<Data>>,
  waitingText = '保存中',
): Promise<FarmResult<Data> | undefined> {
  const result = await withWaiting(waitingText, call)
  if (result.isOk) return result
  showToast(result.msg)
}
