import { toRaw } from 'vue'
import { hasValue, isRecord } from '@/common/values'

/**
 * What some records have in place of an id. Their other values change while the user looks on. A feeder may name its
 * host too, so its own number comes first.
 */
const NUMBERS = ['deviceNo', 'hostDeviceNo', 'pigPorkStockId']

const contents = new WeakMap<object, string>()

/** A row's id or number, or all that it held when it came. */
function nameOf(row: unknown, number?: string): string {
  if (!isRecord(row)) return String(row)
  if (hasValue(row.id)) return String(row.id)
  if (number) return String(row[number])
  const held = toRaw(row)
  const content = contents.get(held) ?? JSON.stringify(held)
  contents.set(held, content)
  return content
}

/** The number that tells each of these rows from all others. An alert's device is none: it may have several. */
function numberOf(rows: readonly unknown[]): string | undefined {
  const records = rows.filter(isRecord)
  if (records.some(({ id }) => hasValue(id))) return
  return NUMBERS.find(
    (name) => new Set(records.map((row) => row[name]).filter(hasValue)).size === rows.length,
  )
}

/** The rows' keys in a template, by which a row keeps its element through a reload, and never gets another's. */
export function rowKeys(rows?: readonly unknown[] | null): string[] {
  if (!rows?.length) return []
  const number = numberOf(rows)
  const counts = new Map<string, number>()
  return rows.map((row) => {
    const name = nameOf(row, number)
    const count = (counts.get(name) ?? 0) + 1
    counts.set(name, count)
    return count > 1 ? `${name} ${count}` : name
  })
}
