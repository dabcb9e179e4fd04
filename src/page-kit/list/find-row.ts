import type { Page, Paging } from '@/network/http/farm-api/types'
import { success, type RepeatableResult } from '@/network/http/farm-result'
import { rowKeys } from './row-key'
import { rowsOf } from './use-paged-list'

const PAGE_SIZE = 100

/** Reads one record anew, of those that the platform gives only in lists. No data means that there is none. */
export async function findRow<Row>(
  load: (paging: Paging) => Promise<RepeatableResult<Page<Row>>>,
  matches: (row: Row) => boolean,
): Promise<RepeatableResult<Row>> {
  let before = ''
  for (let pageNum = 1, seen = 0; ; pageNum++) {
    const { data, ...result } = await load({ pageNum, pageSize: PAGE_SIZE })
    if (!result.isOk) return result
    const rows = rowsOf(data)
    const row = rows.find(matches)
    seen += rows.length
    // Some totals are missing, or count only the page, so a full page may have another behind it. But some endpoints
    // answer past the last page with the last.
    const keys = rowKeys(rows).join()
    const isLast = keys === before || (rows.length !== PAGE_SIZE && seen >= (data?.total ?? 0))
    if (row || isLast) return success(row)
    before = keys
  }
}
