import { ref } from 'vue'

/** A button's handler that runs once for a double tap, and ignores taps while it is still running. */
export function useAction<Args extends unknown[]>(task: (...args: Args) => unknown) {
  const busy = ref(false)
  async function run(...args: Args): Promise<void> {
    if (busy.value) return
    busy.value = true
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
