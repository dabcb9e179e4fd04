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
