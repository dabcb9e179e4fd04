import type { MonthGroup } from '@/network/http/mall-api/types'

/** One group a month, in the order in which the months first appear. */
export function mergeMonths<Group extends MonthGroup<unknown>>(groups: readonly Group[]): Group[] {
  const merged = new Map<string, Group>()
  for (const group of groups) {
    const held = merged.get(group.month)
    merged.set(group.month, held ? { ...held, list: [...(held.list ?? []), ...(group.list ?? [])] } : group)
  }
  return [...merged.values()]
}

/**
 * The groups without the entries that an earlier one holds already: what is added while a list is open pushes the last
 * entries of one page onto the next.
 */
export function dropRepeated<Group extends MonthGroup<unknown>>(groups: readonly Group[]): Group[] {
  const known = new Set<string>()
  return groups.flatMap((group) => {
    const entries = (group.list ?? []).map((entry) => ({ entry, content: JSON.stringify(entry) }))
    const added = entries.filter(({ content }) => !known.has(content))
    for (const { content } of added) known.add(content)
    if (added.length === entries.length) return [group]
    return added.length ? [{ ...group, list: added.map(({ entry }) => entry) }] : []
  })
}
