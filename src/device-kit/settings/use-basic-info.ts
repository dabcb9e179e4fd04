import { reactive, ref, watch } from 'vue'
import type { DeviceRecord, RadarDevice } from '@/network/http/farm-api/tower/towers.types'
import type { FarmResult } from '@/network/http/farm-result'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { useLatest, useRemote } from '@/page-kit'
import { onPageReturn, showToast } from '@/runtime'
import { DISCONNECTED_TOPIC, OFFLINE, type Vitals } from '../live'
import type { BasicInfoFamily } from './settings-family'

/** A part of the page that does not hold up the rest: its failure is toasted, and what was shown stays. */
export function useSideLoad<Data>(load: () => Promise<FarmResult<Data>>) {
  const nextTurn = useLatest()
  const data = ref<Data>()
  async function reload() {
    const isCurrent = nextTurn()
    const result = await load()
    if (!isCurrent()) return
    if (result.isOk) data.value = result.data ?? undefined
    else showToast(result.msg)
  }
  return { data, reload }
}

/** A device's record and its radar, read again on every return, with the radar's live state. */
export function useBasicInfo<Device extends DeviceRecord>(
  family: BasicInfoFamily<Device>,
  known: DeviceRecord,
) {
  const mqtt = useMqtt()
  const deviceNo = ref(known.deviceNo ?? '')
  const vitals = reactive<Vitals>({ network: OFFLINE, deviceStatus: known.deviceStatus })
  const source = useRemote(() => family.load(known.id), {
    onData(record) {
      vitals.network = record.network
      deviceNo.value = record.deviceNo ?? ''
    },
  })
  const radar = useSideLoad<RadarDevice>(() => family.loadRadar(deviceNo.value))

  watch(
    deviceNo,
    (number) => {
      mqtt.unsubscribeAll()
      if (!number) return
      void radar.reload()
      family.watchStatus(mqtt, number, (reported) => Object.assign(vitals, reported))
      mqtt.subscribe(DISCONNECTED_TOPIC, { deviceNo: number }, () => (vitals.network = OFFLINE))
    },
    { immediate: true },
  )

  const reload = () => Promise.all([source.reload(), deviceNo.value && radar.reload()])
  onPageReturn(reload)

  return { source, radar: radar.data, vitals, reload }
}
