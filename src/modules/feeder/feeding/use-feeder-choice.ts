import { computed, ref, shallowRef, watch } from 'vue'
import { sameId } from '@/common/values'
import { farmApi } from '@/network/http/farm-api'
import type { FeederHouse } from '@/network/http/farm-api/feeder/hosts.types'
import {
  asPageAndSize,
  useAction,
  useTickGuard,
  usePagedList,
  usePickerAnswer,
  useSelection,
} from '@/page-kit'
import { showConfirm, usePage } from '@/runtime'
import { useUserStore } from '@/store/user'
import { HOUSE_SOURCES, pickOnSheet, pickOnWheels, useHouses } from '../kit'
import { feederPicker, type ChosenFeeder, type FeederChoice } from './feeder-picker'

/**
 * A house's feeders, and those that are ticked. Ticks outlast a search and a look at another house. A feeding goes to
 * one house, so a tick in another begins a new choice.
 */
export function useFeederChoice() {
  const { isQZ } = useUserStore()
  // Only the customer firm's variant goes on from the earlier choice.
  const earlier = isQZ ? usePage().json<FeederChoice>('data') : undefined
  const answer = usePickerAnswer(feederPicker)
  const { houses, load, absence } = useHouses(
    isQZ ? HOUSE_SOURCES.firmFarrowing : HOUSE_SOURCES.everyFarrowing,
  )
  const house = shallowRef<FeederHouse>()
  const position = ref('')

  const list = usePagedList(
    (paging, filter) => farmApi.getManualFeedingDeviceList({ ...asPageAndSize(paging), ...filter }),
    {
      pageSize: 20,
      immediate: false,
      filter: () => ({ pigHouseId: house.value?.id, position: position.value }),
    },
  )
  const ticks = useSelection<ChosenFeeder>(
    () => list.rows,
    ({ id }) => id,
    earlier?.chooseFieldList,
  )
  useTickGuard(ticks.ids)
  /** Where the ticked feeders are. */
  let tickedHouse = earlier?.house

  /** Whether feeders of the house in view may be ticked. The user is asked before that drops other ticks. */
  async function mayTick(): Promise<boolean> {
    const elsewhere = sameId(tickedHouse?.id, house.value?.id) ? 0 : ticks.picked().length
    const question = `已选${tickedHouse?.name}的${elsewhere}个栏位，改选${house.value?.name}将清空，是否继续？`
    if (elsewhere && !(await showConfirm('提示', question))) return false
    if (elsewhere) ticks.clear()
    tickedHouse = house.value
    return true
  }

  const selection = {
    ...ticks,
    async toggle(feeder: ChosenFeeder) {
      if (ticks.has(feeder) || (await mayTick())) ticks.toggle(feeder)
    },
    /** Leaves the ticks that a search hides: whoever adds one row of pens after the other means them all. */
    async toggleAll() {
      if (ticks.isAll() || (await mayTick())) ticks.toggleAll()
    },
  }

  function show(next = house.value) {
    house.value = next
    if (next) void list.restart()
  }

  // They may also come by themselves, once the network is back.
  watch(houses, ([first]) => house.value || show(earlier?.house ?? first))
  void load()
  const noHouse = computed(() => absence(load))

  async function chooseHouse() {
    const chosen = await (isQZ ? pickOnSheet : pickOnWheels)(houses.value, house.value?.id)
    if (chosen) show(chosen)
  }

  const confirm = useAction(() => {
    const chooseFieldList = ticks.picked().map(({ id, position }) => ({ id, position }))
    return answer({ chooseFieldList, house: chooseFieldList.length ? tickedHouse : undefined })
  })

  return { isQZ, house, noHouse, position, list, selection, search: () => show(), chooseHouse, confirm }
}
