import { toValue, type MaybeRefOrGetter } from 'vue'
import { sameId } from '@/common/values'
import type { House } from '@/network/http/farm-api/production/herd.types'
import { pickWheel } from '@/page-kit'

/** By type, in the order in which the types first appear. */
function groupHouses(houses: readonly House[]) {
  const groups = new Map<number, { name: string; type: number; list: House[] }>()
  for (const house of houses) {
    const group = groups.get(house.type) ?? { name: house.code, type: house.type, list: [] }
    group.list.push(house)
    groups.set(house.type, group)
  }
  return [...groups.values()]
}

/** Two wheels, house type and house, standing at the house whose id is `current`. */
export async function pickHouse(
  houses: MaybeRefOrGetter<readonly House[]>,
  { title = '转入栋舍', current }: { title?: string; current?: unknown } = {},
): Promise<House | undefined> {
  const find = (id: unknown) => toValue(houses).find((house) => sameId(house.id, id))
  const start = find(current)
  const chosen = await pickWheel({
    title,
    cancelText: '取消',
    confirmText: '确认',
    persistent: true,
    value: start && [start.type, start.id],
    columns([type]) {
      const groups = groupHouses(toValue(houses))
      const shown = groups.find((group) => group.type === type) ?? groups[0]
      return [
        groups.map((group) => ({ label: group.name, value: group.type })),
        (shown?.list ?? []).map(({ id, name }) => ({ label: name, value: id })),
      ]
    },
  })
  return find(chosen?.[1])
}
