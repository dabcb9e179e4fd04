import { ref, shallowRef, watch } from 'vue'
import { coalesce } from '@/common/timing'
import type { DeviceRecord } from '@/network/http/farm-api/devices.types'
import type { Page, Paging } from '@/network/http/farm-api/types'
import { readSignedIn } from '@/network/http/farm-client'
import { joinFarmRequests, success, type FarmResult } from '@/network/http/farm-result'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { rowsOf, useLatest, usePagedList, useToday } from '@/page-kit'
import { appShown, refreshList, showToast, useTimers } from '@/runtime'
import { useUserStore } from '@/store/user'
import { CONNECTED_TOPIC, DISCONNECTED_TOPIC } from '../live'
import { feedMnagerReload } from '../workbench/feed-types/catalogue'
import type { ListFamily } from './list-family'

/** The farm's devices, page by page. Pushes change the very rows that the list holds. */
export function useLiveList<Device extends DeviceRecord, Totals>(family: ListFamily<Device, Totals>) {
  const mqtt = useMqtt()
  const { afterFrame } = useTimers()
  const nextTurn = useLatest()
  const keyword = ref('')
  const totals = shallowRef<Totals>()
  /** Of the whole farm. Taken from unfiltered loads only, so that a search without results can still be cleared. */
  const deviceCount = ref(0)

  async function load(paging: Paging, name: string): Promise<FarmResult<Page<Device>>> {
    const isFirst = paging.pageNum === 1
    // Only the first page speaks for the farm; the others of a reload go out beside it.
    const isCurrent = isFirst ? nextTurn() : () => false
    const { data, ...result } = await joinFarmRequests([
      isFirst ? family.loadTotals() : Promise.resolve(success<never>()),
      family.loadPage(paging, name),
    ])
    const [newTotals, page] = data ?? []
    if (isCurrent() && result.isOk) {
      totals.value = newTotals ?? undefined
      if (!name) deviceCount.value = Number(page?.count) || 0
    }
    // A first page that fails is posted like an empty one, unless there are rows that stay.
    if (isCurrent() && !result.isOk && !list.rows.length) void post([])
    return { ...result, data: { list: rowsOf(page), total: page?.count } }
  }

  async function post(rows: Device[]) {
    const result = await readSignedIn(() => family.refresh(rows))
    if (result && !result.isOk) showToast(result.msg)
  }

  /** For a measurement changes what the farm holds, too. A load or another farm that comes meanwhile brings its own. */
  const recount = coalesce(async () => {
    const before = totals.value
    const { isOk, data } = await readSignedIn(() => family.loadTotals())
    if (isOk && data && before && totals.value === before) totals.value = data
  })

  function follow(row: Device) {
    const { deviceNo } = row
    if (!deviceNo) return
    mqtt.subscribe(family.refreshTopic, { deviceNo }, (message) => {
      const level = String(row.residualPercentage)
      family.merge(row, message)
      if (String(row.residualPercentage) !== level) void recount()
    })
    if (family.holdsStatus) family.watchStatus(mqtt, deviceNo, () => {})
    mqtt.subscribe(CONNECTED_TOPIC, { deviceNo }, () => void post([row]))
    mqtt.subscribe(DISCONNECTED_TOPIC, { deviceNo }, () => void post([row]))
  }

  function followPage(rows: Device[], pageNum: number) {
    if (pageNum === 1) mqtt.unsubscribeAll()
    rows.forEach(follow)
    // The platform answers through the rows' topics.
    mqtt.whenSubscribed(() => post(rows))
  }

  const list = usePagedList(load, {
    filter: () => keyword.value,
    // Ten rows are forty packets to the broker, which take as long to send as the rows take to build.
    onPage: (rows, pageNum) => afterFrame(() => followPage(rows, pageNum)),
  })
  // What was known and searched in one farm means nothing in another.
  const user = useUserStore()
  watch(
    () => user.defaultFarmId,
    () => {
      nextTurn()
      totals.value = undefined
      deviceCount.value = 0
      keyword.value = ''
    },
  )
  // A feed's new density changes every level that was reckoned with it.
  for (const event of [refreshList, feedMnagerReload]) event.on(list.reload)
  // The totals and the cells tell what went in and out today.
  watch(useToday(), list.reload)

  // Pushes are lost while the phone is locked or the broker away.
  const catchUp = () => list.rows.length && post(list.rows)
  mqtt.onReconnect(catchUp)
  appShown.on(() => mqtt.whenSubscribed(catchUp))

  function search(name: string) {
    keyword.value = name
    return list.reload()
  }

  return { list, totals, deviceCount, search }
}
