import type { FarmResult } from '@/network/http/farm-result'
import { useRemote } from '../state/use-remote'

/**
 * The total above a list, from a call of its own. Load the list through the returned `load`, and the total follows the
 * rows' filter. One that cannot be read is missing, as the last one may be that of another filter.
 */
export function useListTotal<Query, Rows>(
  loadRows: (query: Query) => Promise<FarmResult<Rows>>,
  loadTotal: (query: NoInfer<Query>) => Promise<FarmResult<number>>,
  /** Keep the last one all the same. `ListTotal` fades it. */
  { keepsLast = false } = {},
) {
  let asked: Query
  const total = useRemote(() => loadTotal(asked), { immediate: false })

  async function follow() {
    const result = await total.reload()
    if (result && !result.isOk && !keepsLast) total.data = undefined
  }

  async function load(query: Query) {
    asked = query
    total.fresh = false
    const rows = await loadRows(query)
    void follow()
    return rows
  }

  return { total, load }
}
