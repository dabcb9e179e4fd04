import { shallowRef, watch } from 'vue'
import type { Id } from '@/common/values'
import { confirmWarning } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { FeederHost, FeederHouse } from '@/network/http/farm-api/feeder/hosts.types'
import { submit, submitOrNotice, useAction } from '@/page-kit'
import { openPopup, showToast, usePage } from '@/runtime'
import { HOUSE_SOURCES, pickOnSheet, pickOnWheels, useHouses, type HouseSource } from '../kit'
import EditHost from './EditHost.vue'

interface Variant {
  source: HouseSource
  pick(houses: FeederHouse[], current?: Id): Promise<FeederHouse | undefined>
  /** The houses are loaded at the opening and after an unbinding, and each load shows all hosts again. */
  startsFromHouses: boolean
  /** The toast after an unbinding. */
  unbound?: string
  submit: typeof submit
}

const VARIANTS = {
  standard: {
    source: HOUSE_SOURCES.farrowing,
    pick: pickOnWheels,
    startsFromHouses: false,
    submit: submitOrNotice,
  },
  firm: {
    source: HOUSE_SOURCES.firmFarrowing,
    pick: pickOnSheet,
    startsFromHouses: true,
    unbound: '操作成功!',
    submit,
  },
} satisfies Record<string, Variant>

export type HostPageVariant = keyof typeof VARIANTS

const ALL_HOUSES: FeederHouse = { id: '', name: '全部', type: -1, code: '全部' }

/** The host page's house filter, and the changes to a host that concern the houses. */
export function useHostPage(name: HostPageVariant, reloadHosts: () => unknown) {
  const variant: Variant = VARIANTS[name]
  const { houses, load } = useHouses(variant.source)
  const seletedHouse = shallowRef<FeederHouse>()

  async function loadHouses() {
    if ((await load()) && variant.startsFromHouses) seletedHouse.value = ALL_HOUSES
  }

  // They may also come by themselves, once the network is back.
  watch(houses, () => (seletedHouse.value ??= ALL_HOUSES))

  // After a binding, the query's `hostDeviceAlias` is the name of the house.
  const page = usePage()
  const { pigHouseId, hostDeviceAlias = '' } = page.query
  if (variant.startsFromHouses) void loadHouses()
  else
    seletedHouse.value =
      pigHouseId && hostDeviceAlias ? { id: pigHouseId, name: hostDeviceAlias } : ALL_HOUSES

  const pickHouse = (current?: Id) => variant.pick([ALL_HOUSES, ...houses.value], current)

  const filter = useAction(async () => {
    if (!variant.startsFromHouses || !seletedHouse.value) await loadHouses()
    if (!page.isTop.value || !seletedHouse.value) return
    seletedHouse.value = (await pickHouse(seletedHouse.value.id)) ?? seletedHouse.value
  })

  const edit = useAction(async (host: FeederHost) => {
    void loadHouses()
    if (await openPopup(EditHost, { host, pickHouse })) reloadHosts()
  })

  const unbind = useAction(async ({ hostDeviceNo, hostDeviceAlias }: FeederHost) => {
    const text = '设备解绑后可能会影响你的日常数据查询，您是否确定解绑当前设备'
    if (!(await confirmWarning({ title: `解绑 ${hostDeviceAlias}`, text, next: '确定解绑' }))) return
    if (!(await variant.submit(() => farmApi.doFeederHostDeviceUnbind({ hostDeviceNo }), '解绑中'))) return
    showToast(variant.unbound)
    reloadHosts()
    if (variant.startsFromHouses) await loadHouses()
  })

  return { seletedHouse, filter, edit, unbind }
}
