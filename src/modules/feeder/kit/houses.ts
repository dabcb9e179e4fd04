import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { PigHouseType } from '@/common/farm-codes'
import { sameId, type Id } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { FeederHouse } from '@/network/http/farm-api/feeder/hosts.types'
import type { Page } from '@/network/http/farm-api/types'
import type { FarmResult } from '@/network/http/farm-result'
import { pickOne, rowsOf, useRemote, type LoadState } from '@/page-kit'
import { pickHouse } from '@/record-kit'
import { showToast, withLoading } from '@/runtime'

export type HouseSource = () => Promise<FarmResult<Page<FeederHouse> | FeederHouse[]>>

/** The customer firm's own code for a gestation house. */
const FIRM_GESTATION = 531179

export const HOUSE_SOURCES = {
  farrowing: () => farmApi.getHostHouseList({ type: PigHouseType.Farrowing, size: 1000 }),
  /** The feeding pages ask without a limit. */
  everyFarrowing: () => farmApi.getHostHouseList({ type: PigHouseType.Farrowing, page: 1, size: 2147483647 }),
  firmFarrowing: () => farmApi.getHouseqz_lists(),
  gestation: () => farmApi.getHostHouseList({ type: FIRM_GESTATION, size: 100 }),
} satisfies Record<string, HouseSource>

/** The houses that a page offers. Nothing is asked for until `load` is called. */
export function useHouses(source: HouseSource) {
  const remote = useRemote(() => withLoading('加载中', source), {
    immediate: false,
    isEmpty: (data) => !rowsOf(data).length,
  })

  /** Resolves whether they arrived. A failure is toasted, and keeps the houses known before. */
  async function load(): Promise<boolean> {
    const result = await remote.reload()
    if (result && !result.isOk) showToast(result.msg)
    return !!result?.isOk
  }

  /** The `source` of a page that has no house to show: the farm has none, or they could not be loaded. */
  const absence = (retry: () => Promise<unknown>): LoadState => ({
    status: remote.status === 'loading' ? 'idle' : remote.status,
    message: remote.message,
    outdated: remote.outdated,
    reload: retry,
  })

  return { houses: computed(() => rowsOf(remote.data)), load, absence }
}

/** Two wheels, house type and house, standing at the house whose id is `current`. */
export async function pickOnWheels(
  houses: readonly FeederHouse[],
  current?: Id,
): Promise<FeederHouse | undefined> {
  // By place, since "全部" has no id.
  const entries = houses.map(({ name, type = PigHouseType.Farrowing, code = '分娩舍' }, id) => ({
    id,
    name,
    type,
    code,
  }))
  const start = houses.findIndex(({ id }) => sameId(id, current))
  const chosen = await pickHouse(entries, { title: '选择栋舍', current: start, persistent: false })
  return chosen && houses[chosen.id]
}

/** A sheet of names that answers on the first tap: houses, or under another title feed lines. */
export const pickOnSheet = <Entry extends { id: Id; name: string }>(
  list: MaybeRefOrGetter<readonly Entry[]>,
  current?: Id,
  title = '栋舍切换',
) =>
  pickOne({
    title,
    list,
    label: ({ name }) => name,
    current: toValue(list).find(({ id }) => String(id) === String(current)),
  })
