import { isRecord } from './values'

type Fields = Record<string, unknown>

/** Which fields to copy: their names, or target name → source name. */
type Keys = readonly string[] | Record<string, string>

const sourceName = (field: string, keys?: Keys) =>
  !keys
    ? field
    : Array.isArray(keys)
      ? keys.includes(field) && field
      : (keys as Record<string, string>)[field]

/**
 * Copies into `target` the fields it already has, each converted to the type it holds there. Forms fill
 * themselves from a page query (all text) this way, and device rows take in pushed records.
 */
export function syncObject(
  target: object | null | undefined,
  source: object | null | undefined,
  keys?: Keys,
) {
  if (!target || !source) return
  for (const [field, current] of Object.entries(target)) {
    const name = sourceName(field, keys)
    if (name && name in source) (target as Fields)[field] = convert(current, (source as Fields)[name], keys)
  }
}

function convert(current: unknown, value: unknown, keys?: Keys): unknown {
  if (typeof current === 'number') return Number(value ?? 0)
  if (typeof current === 'string') return String(value ?? '')
  if (typeof current === 'boolean') return Boolean(value)
  if (!isRecord(current) && !Array.isArray(current)) return value
  if (typeof value === 'object') syncObject(current, value, keys)
  return current
}
