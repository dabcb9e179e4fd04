import type { Page, Paging } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { rowsOf, useRemote, whenReadAgain } from '@/page-kit'
import { showNotice, writeRefused } from '@/runtime'

interface Chosen<Row> {
  /** The warning's whole list. */
  load(all: Paging): Promise<FarmResult<Page<Row>>>
  keyOf(row: Row): unknown
  nameOf(row: Row): string
  /** What the user is told of those that are missing from it. */
  told: string
}

/**
 * A form's last step before it deals with the rows of a warning that were chosen: a colleague may have dealt with some
 * since. Those leave the form, and the user is told. Resolves whether all can still be sent.
 */
export function useStillListed<Row>(
  chosen: { rows: Row[] },
  { load, keyOf, nameOf, told }: Chosen<NoInfer<Row>>,
): () => Promise<boolean> {
  const listed = useRemote(() => load({ pageNum: 1, pageSize: 9999 }), { immediate: false })
  return async () => {
    if (!(await whenReadAgain(listed))) return false
    const keys = new Set(rowsOf(listed.data).map(keyOf))
    const isListed = (row: Row) => keys.has(keyOf(row))
    const gone = chosen.rows.filter((row) => !isListed(row))
    if (!gone.length) return true
    chosen.rows = chosen.rows.filter(isListed)
    writeRefused.emit()
    await showNotice('提示', `${gone.map(nameOf).join('，')}${told}`)
    return false
  }
}
