import { toValue, type MaybeRefOrGetter } from 'vue'
import { sameId, type Id } from '@/common/values'
import type { House } from '@/network/http/farm-api/production/herd.types'
import { pickWheel } from '@/page-kit'

type WheelHouse = Pick<House, 'name' | 'type' | 'code'> & { id: Id }

/** By type, in the order in which the types first appear. */
function groupHouses(houses: readonly WheelHouse[]) {
  const groups = new Map<number, { name: string; type: number; list: WheelHouse[] }>()
  for (const house of houses) {
    const group = groups.get(house.type) ?? { name: house.code, type: house.type, list: [] }
    group.list.push(house)
    groups.set(house.type, group)
  }
  return [...groups.values()]
}

/** Where the two wheels stand at that house. */
export function wheelPositionOf(houses: readonly House[], id: unknown): [type: number, house: number] {
  for (const [index, { list }] of groupHouses(houses).entries()) {
    const place = list.findIndex((house) => sameId(house.id, id))
    if (place >= 0) return [index, place]
  }
  return [0, 0]
}

/** Two wheels, house type and house, standing at the house whose id is `current`, even if the houses arrive late. */
export async function pickHouse<Entry extends WheelHouse>(
  houses: MaybeRefOrGetter<readonly Entry[]>,
  {
    title = '转入栋舍',
    current,
    persistent = true,
  }: { title?: string; current?: MaybeRefOrGetter<unknown>; persistent?: boolean } = {},
): Promise<Entry | undefined> {
  const find = (id: unknown) => toValue(houses).find((house) => sameId(house.id, id))
  const chosen = await pickWheel({
    title,
    emptyText: '暂无可选栋舍，请先在栋舍管理中新增',
    cancelText: '取消',
    confirmText: '确认',
    persistent,
    value() {
      const start = find(toValue(current))
      return start && [start.type, start.id]
    },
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
