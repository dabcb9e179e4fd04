import { ref } from 'vue'
import type { HeadCount } from '@/network/http/farm-api/production/herd.types'
import type { FarmResult } from '@/network/http/farm-result'
import { useLatest } from '@/page-kit'

/** An archive's total. Load the list through the returned `load`, and the total follows the rows' filter. */
export function useHeadCount<Query, Rows>(
  loadRows: (query: Query) => Promise<FarmResult<Rows>>,
  loadTotal: (query: NoInfer<Query>) => Promise<FarmResult<HeadCount>>,
) {
  const total = ref(0)
  const nextTurn = useLatest()

  async function load(query: Query) {
    const isCurrent = nextTurn()
    const rows = await loadRows(query)
    if (isCurrent())
      void loadTotal(query).then(({ isOk, data }) => {
        if (isOk && isCurrent()) total.value = data?.data ?? 0
      })
    return rows
  }

  return { total, load }
}
