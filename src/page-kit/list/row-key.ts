import { toRaw } from 'vue'
import { hasValue, isRecord } from '@/common/values'

const contents = new WeakMap<object, string>()

/** A row's id, or all that it held when it came. */
function nameOf(row: unknown): string {
  if (!isRecord(row)) return String(row)
  if (hasValue(row.id)) return String(row.id)
  const held = toRaw(row)
  const content = contents.get(held) ?? JSON.stringify(held)
  contents.set(held, content)
  return content
}

/** The rows' keys in a template, by which a row keeps its element through a reload, and never gets another's. */
export function rowKeys(rows?: readonly unknown[] | null): string[] {
  const counts = new Map<string, number>()
  return (rows ?? []).map((row) => {
    const name = nameOf(row)
    const count = (counts.get(name) ?? 0) + 1
    counts.set(name, count)
    return count > 1 ? `${name} ${count}` : name
  })
}
