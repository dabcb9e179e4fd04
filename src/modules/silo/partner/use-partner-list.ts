import { ref } from 'vue'
import { syncObject } from '@/common/sync-object'
import { coalesce } from '@/common/timing'
import { useLiveRows } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { NewSiloRecord } from '@/network/http/farm-api/silo/silos.types'
import type { Paging } from '@/network/http/farm-api/types'
import { readSignedIn } from '@/network/http/farm-client'
import { joinFarmRequests } from '@/network/http/farm-result'
import type { Mqtt } from '@/network/mqtt/use-mqtt'
import { useLatest } from '@/page-kit'
import { refreshList } from '@/runtime'
import { twoDecimals } from './figures'

/** The partner's silos, page by page. Pushes change the very rows that the list holds. */
export function usePartnerList() {
  const nextTurn = useLatest()
  /** Of all silos, whatever is searched for. Absent until the first page has loaded. */
  const totalWeight = ref<string>()
  let keyword = ''

  async function load(paging: Paging, tankName: string) {
    const rows = farmApi.getVelmarGranaryList({ ...paging, tankName })
    if (paging.pageNum > 1) return rows
    const isCurrent = nextTurn()
    const { data, ...result } = await joinFarmRequests([rows, farmApi.getVelmarGranaryTotal()])
    if (isCurrent() && result.isOk) totalWeight.value = twoDecimals(data?.[1]?.totalWeight, '0.00')
    return { ...result, data: data?.[0] }
  }

  /** A load that comes meanwhile brings its own. */
  const recount = coalesce(async () => {
    const before = totalWeight.value
    const { isOk, data } = await readSignedIn(() => farmApi.getVelmarGranaryTotal())
    if (isOk && totalWeight.value === before) totalWeight.value = twoDecimals(data?.totalWeight, '0.00')
  })

  function follow(silo: NewSiloRecord, mqtt: Mqtt) {
    const { pigFarmId, tankId } = silo
    if (!tankId) return
    mqtt.subscribe('/velmar/granary/$pigFarmId_$tankId/refresh', { pigFarmId, tankId }, (message) => {
      const { weight } = silo
      syncObject(silo, message)
      if (silo.weight !== weight) void recount()
    })
  }

  const list = useLiveRows(load, { filter: () => keyword, follow })
  refreshList.on(list.reload)

  function search(name: string) {
    keyword = name
    return list.reload()
  }

  return { list, totalWeight, search }
}
