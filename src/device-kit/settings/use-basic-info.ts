import { reactive, ref, watch } from 'vue'
import type { DeviceRecord } from '@/network/http/farm-api/devices.types'
import type { FarmResult } from '@/network/http/farm-result'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { useLatest } from '@/page-kit'
import { showToast } from '@/runtime'
import { OFFLINE, watchPresence, type Vitals } from '../live'
import { useLiveRecord } from '../use-live-record'
import type { BasicInfoFamily } from './settings-family'

/** A part of the page that does not hold up the rest: its failure is reported, and what was shown stays. */
function useSideLoad<Data>(
  load: () => Promise<FarmResult<Data>>,
  report: (message: string) => unknown = showToast,
) {
  const nextTurn = useLatest()
  const data = ref<Data>()
  async function reload() {
    const isCurrent = nextTurn()
    const result = await load()
    if (!isCurrent()) return
    if (result.isOk) data.value = result.data ?? undefined
    else report(result.msg)
  }
  return { data, reload }
}

/** A device's record, its radar and its daily times, read again on every return, with the radar's live state. */
export function useBasicInfo<Device extends DeviceRecord>(
  family: BasicInfoFamily<Device>,
  known: DeviceRecord,
) {
  const mqtt = useMqtt()
  const deviceNo = ref(known.deviceNo ?? '')
  const vitals = reactive<Vitals>({ network: OFFLINE, deviceStatus: known.deviceStatus })
  const radar = useSideLoad(() => family.loadRadar(deviceNo.value), family.reportUnread)
  const times = useSideLoad(() => family.times.load(known.id), family.reportUnread)

  const loadSides = () => deviceNo.value && [radar, times].forEach(({ reload }) => void reload())

  // The three go out together, so that the retry after a failure also brings the other two.
  function load() {
    const record = family.load(known.id)
    loadSides()
    return record
  }

  const source = useLiveRecord(mqtt, load, {
    onData(record) {
      vitals.network = record.network
      const number = record.deviceNo ?? ''
      if (number === deviceNo.value) return
      deviceNo.value = number
      loadSides()
    },
  })

  watch(
    deviceNo,
    (number) => {
      mqtt.unsubscribeAll()
      if (!number) return
      family.watchStatus(mqtt, number, (reported) => Object.assign(vitals, reported))
      // Its next status says how well it is connected again.
      watchPresence(mqtt, number, (isOnline) => isOnline || (vitals.network = OFFLINE))
    },
    { immediate: true },
  )

  return { source, vitals, radar: radar.data, times: times.data, reloadTimes: times.reload }
}
