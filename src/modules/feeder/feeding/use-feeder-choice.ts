import { computed, ref, shallowRef } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { FeederHouse } from '@/network/http/farm-api/feeder/hosts.types'
import { asPageAndSize, useAction, usePagedList, usePickerAnswer, useSelection } from '@/page-kit'
import { usePage } from '@/runtime'
import { useUserStore } from '@/store/user'
import { HOUSE_SOURCES, pickOnSheet, pickOnWheels, useHouses } from '../kit'
import { feederPicker, type ChosenFeeder, type FeederChoice } from './feeder-picker'

/** A house's feeders, and those that are ticked. Ticks outlast a search and a change of house. */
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
  const selection = useSelection<ChosenFeeder>(
    () => list.rows,
    ({ id }) => id,
  )
  if (Array.isArray(earlier?.chooseFieldList))
    earlier.chooseFieldList.filter(Boolean).forEach(selection.toggle)

  function show(next = house.value) {
    house.value = next
    if (next) void list.restart()
  }

  async function start() {
    if (await load()) show(earlier?.house ?? houses.value[0])
  }
  void start()
  const noHouse = computed(() => absence(start))

  async function chooseHouse() {
    const chosen = await (isQZ ? pickOnSheet : pickOnWheels)(houses.value, house.value?.id)
    if (chosen) show(chosen)
  }

  /** "全选" leaves exactly the loaded feeders ticked, or none at all. */
  const all = {
    isAll: selection.isAll,
    toggleAll() {
      const wasAll = selection.isAll()
      selection.clear()
      if (!wasAll) selection.toggleAll()
    },
  }

  const confirm = useAction(() => {
    const chooseFieldList = selection.picked().map(({ id, position }) => ({ id, position }))
    return answer({ chooseFieldList, house: chooseFieldList.length ? house.value : undefined })
  })

  return { isQZ, house, noHouse, position, list, selection, all, search: () => show(), chooseHouse, confirm }
}
