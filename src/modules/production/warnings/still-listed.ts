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
  /** Gets each row as it is by now: a group may have another size, or stand elsewhere. */
  renew?(row: Row, now: Row): void
}

/**
 * A form's last step before it deals with the rows of a warning that were chosen: a colleague may have dealt with some
 * since. Those leave the form, and the user is told. Resolves whether all can still be sent.
 */
export function useStillListed<Row>(
  chosen: { rows: Row[] },
  { load, keyOf, nameOf, told, renew }: Chosen<NoInfer<Row>>,
): () => Promise<boolean> {
  const listed = useRemote(() => load({ pageNum: 1, pageSize: 9999 }), { immediate: false })
  return async () => {
    if (!(await whenReadAgain(listed))) return false
    const rowsNow = new Map(rowsOf(listed.data).map((row) => [keyOf(row), row]))
    const isListed = (row: Row) => rowsNow.has(keyOf(row))
    const gone = chosen.rows.filter((row) => !isListed(row))
    if (!gone.length) {
      for (const row of chosen.rows) renew?.(row, rowsNow.get(keyOf(row))!)
      return true
    }
    chosen.rows = chosen.rows.filter(isListed)
    writeRefused.emit()
    await showNotice('提示', `${gone.map(nameOf).join('，')}${told}`)
    return false
  }
}
