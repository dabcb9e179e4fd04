import type { Page, Paging } from '@/network/http/farm-api/types'
import { success, type RepeatableResult } from '@/network/http/farm-result'
import { rowsOf } from './use-paged-list'

/** Reads one record anew, of those that the platform gives only in lists. No data means that there is none. */
export async function findRow<Row>(
  load: (paging: Paging) => Promise<RepeatableResult<Page<Row>>>,
  matches: (row: Row) => boolean,
): Promise<RepeatableResult<Row>> {
  for (let pageNum = 1, seen = 0; ; pageNum++) {
    const { data, ...result } = await load({ pageNum, pageSize: 100 })
    if (!result.isOk) return result
    const rows = rowsOf(data)
    const row = rows.find(matches)
    seen += rows.length
    if (row || !rows.length || seen >= (data?.total ?? 0)) return success(row)
  }
}
