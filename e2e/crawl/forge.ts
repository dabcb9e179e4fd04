export const FORGED = '伪造'

/** What a link could make of an opening's query: the ids stand, and every name and figure is made up. */
export function forge(value: unknown, key = ''): unknown {
  if (Array.isArray(value)) return value.map((entry) => forge(entry, key))
  if (typeof value === 'object' && value)
    return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, forge(entry, name)]))
  return /(id|no|number|scene|url|webUel)$/i.test(key) ? value : FORGED
}
