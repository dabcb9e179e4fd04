import type { HeadCount } from '@/network/http/farm-api/production/herd.types'
import type { FarmResult } from '@/network/http/farm-result'
import { useListTotal } from '@/page-kit'

/** `useListTotal` for an archive, whose answer wraps the total twice. */
export const useHeadCount = <Query, Rows>(
  loadRows: (query: Query) => Promise<FarmResult<Rows>>,
  loadTotal: (query: NoInfer<Query>) => Promise<FarmResult<HeadCount>>,
  options?: { keepsLast?: boolean },
) =>
  useListTotal(
    loadRows,
    async (query) => {
      const result = await loadTotal(query)
      return { ...result, data: result.data?.data }
    },
    options,
  )
