import { rateLimit } from '@/common/timing'
import { untilScopeEnds } from '@/runtime'

/** `search` runs at once; `type` runs once the typing has paused, or at `finish`. */
export function useTypedSearch(run: (text: string) => void) {
  let pending: string | undefined
  const finish = () => {
    if (pending !== undefined) search(pending)
  }
  const soon = rateLimit(finish, 300)
  untilScopeEnds(soon.cancel)

  function search(text: string) {
    soon.cancel()
    pending = undefined
    run(text)
  }
  return {
    type(text: string) {
      pending = text
      soon()
    },
    search,
    /** For what acts on the whole list: it must not act on the rows of the search before. */
    finish,
  }
}
