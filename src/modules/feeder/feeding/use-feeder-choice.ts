/*
 * Loads the houses, lists the feeders of one of them and keeps the ticks, which `confirm` hands
 * back through `feederPicker`. The arrival of houses, a change of house and a search all go
 * through `show`. It sets `house` before it restarts the list, because the list's filter reads the
 * house from there.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { withChoice } from '@/common/with-choice'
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
import { usePage } from '@/runtime'
import { useUserStore } from '@/store/user'
import { HOUSE_SOURCES, pickOnSheet, pickOnWheels, useHouses } from '../kit'
import { feederPicker, type ChosenFeeder, type FeederChoice } from './feeder-picker'

/** A house's feeders, and those that are ticked. A feeding goes to one house, so each house has its own ticks. */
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
    earlier?.chooseFieldList,
  )
  useTickGuard(selection.ids)
  const swapTicks = withChoice<ChosenFeeder[]>()

  function show(next = house.value) {
    house.value = next
    // The list has `immediate: false`, so this restart is what first fills it, and without a house
    // it does not run.
    if (next) void list.restart()
  }

  // They may also come by themselves, once the network is back.
  watch(houses, ([first]) => house.value || show(earlier?.house ?? first))
  // Called once the watcher above exists, so that the houses it brings are noticed.
  void load()
  const noHouse = computed(() => absence(load))

  async function chooseHouse() {
    const chosen = await (isQZ ? pickOnSheet : pickOnWheels)(houses.value, house.value?.id)
    if (!chosen) return
    // The ticks are read before `clear()`, which would lose them. The selection must be empty
    // before the loop, since `toggle` on a feeder that is still ticked would untick it.
    const ticked = swapTicks(house.value?.id, selection.picked(), chosen.id) ?? []
    selection.clear()
    for (const feeder of ticked) selection.toggle(feeder)
    show(chosen)
  }

  const confirm = useAction(() => {
    const chooseFieldList = selection.picked().map(({ id, position }) => ({ id, position }))
    // With nothing ticked the answer is an empty list without a house, as `FeederChoice` has it.
    return answer({ chooseFieldList, house: chooseFieldList.length ? house.value : undefined })
  })

  return { isQZ, house, noHouse, position, list, selection, search: () => show(), chooseHouse, confirm }
}
