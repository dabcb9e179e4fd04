import { computed, shallowRef, watch } from 'vue'
import type { Id } from '@/common/values'
import type { FeederHouse } from '@/network/http/farm-api/feeder/hosts.types'
import { failure, type FarmResult } from '@/network/http/farm-result'
import { useRemote } from '@/page-kit'
import { pickOnSheet, useHouses, type HouseSource } from './houses'

interface HouseDataOptions<Data> {
  /** @default pickOnSheet */
  pick?: (houses: readonly FeederHouse[], current?: Id) => Promise<FeederHouse | undefined>
  onData?: (data: Data) => void
}

/** What a page shows of one house at a time. Nothing is asked for until `loadHouses` is called. */
export function useHouseData<Data>(
  houseSource: HouseSource,
  load: (houseId: Id) => Promise<FarmResult<Data>>,
  { pick = pickOnSheet, onData }: HouseDataOptions<Data> = {},
) {
  const { houses, load: fetchHouses, absence } = useHouses(houseSource)
  const house = shallowRef<FeederHouse>()
  const source = useRemote(async () => (house.value ? load(house.value.id) : failure()), {
    immediate: false,
    isEmpty: (data) => Array.isArray(data) && !data.length,
    onData,
  })

  async function show(next?: FeederHouse) {
    if (!next) return
    // One house's data must never stand under another's name.
    if (next.id !== house.value?.id) Object.assign(source, { data: undefined, status: 'idle' })
    house.value = next
    await source.reload()
  }

  // They may also come by themselves, once the network is back.
  watch(houses, ([first]) => house.value || void show(first))

  /** Loads the houses, and then the data of `wanted`, or else of the first. A failure keeps the house in view. */
  async function loadHouses(wanted?: FeederHouse) {
    const { value: current } = house
    const hasLoaded = await fetchHouses()
    if (current) await show(hasLoaded ? (wanted ?? houses.value[0]) : current)
  }

  return {
    house,
    source,
    /** Covers the page in place of `source` until there is a house. */
    noHouse: computed(() => (house.value ? undefined : absence(loadHouses))),
    loadHouses,
    choose: async () => show(await pick(houses.value, house.value?.id)),
  }
}
