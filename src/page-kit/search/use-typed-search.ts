import { rateLimit } from '@/common/timing'
import { untilScopeEnds } from '@/runtime'

/** `search` runs at once; `type` runs once the typing has paused. */
export function useTypedSearch(run: (text: string) => void) {
  const type = rateLimit(run, 300)
  untilScopeEnds(type.cancel)
  return {
    type,
    search(text: string) {
      type.cancel()
      run(text)
    },
  }
}
