import type { Id } from '@/common/values'
import { useLeaveGuard } from '../form/use-save'

/**
 * Going back asks before it drops three or more changes to what is `ticked`. One or two are soon repeated. `stored` tells
 * what was ticked at first, where that has to be read.
 */
export function useTickGuard(ticked: () => readonly Id[], stored?: () => readonly Id[]) {
  const opened = ticked()
  useLeaveGuard(() => {
    const before = (stored?.() ?? opened).map(String)
    const now = ticked().map(String)
    return [...before, ...now].filter((id) => before.includes(id) !== now.includes(id)).length > 2
  })
}
