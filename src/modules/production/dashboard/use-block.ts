import { shallowReactive, watch } from 'vue'
import type { FarmResult } from '@/network/http/farm-result'
import { useRemote } from '@/page-kit'

/** A dashboard block. A change of its choices (a period, a house) loads this block alone. */
export function useBlock<Choices extends object, Data>(
  initial: Choices,
  load: (choices: Choices) => Promise<FarmResult<Data>>,
) {
  const choices = shallowReactive({ ...initial })
  const remote = useRemote(() => load(choices), { immediate: false })
  let resetting = false
  watch(choices, () => resetting || remote.refresh(), { flush: 'sync' })

  /** Returns to the first choices, or only to those given, and loads once. */
  function reset(to: Partial<Choices> = initial) {
    resetting = true
    Object.assign(choices, to)
    resetting = false
    return remote.refresh()
  }

  return { choices, remote, reset }
}
