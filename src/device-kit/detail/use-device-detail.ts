import { ref, watch, type Component, type Ref } from 'vue'
import type { Id } from '@/common/values'
import type { DeviceRecord } from '@/network/http/farm-api/devices.types'
import { success, type FarmResult } from '@/network/http/farm-result'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { useTimers } from '@/runtime'
import { isCalibrated, type DeviceAction, type LiveFamily } from '../live'
import { useLiveRecord } from '../use-live-record'

export interface DeviceFunction<Device> extends DeviceAction<Device> {
  name: string
  icon: Component
  /** Whether this device has the function. @default every device has it */
  shown?(device: Device): boolean
}

/** A family's detail page. */
export interface DetailFamily<Device extends DeviceRecord> extends LiveFamily {
  load(id: Id): Promise<FarmResult<Device>>
  /** Takes a refresh message into the record. */
  merge(device: Device, message: DeviceRefreshMessage): void
  /** A refresh message also reloads the record, at most once in so many ms. Absent: it does not. */
  reloadGap?: number
  /** From and until how many ms after each load an uncalibrated device shows its hint. */
  hint: { from: number; until: number }
  openCalibration(device: Device): unknown
  functions: DeviceFunction<Device>[]
}

/** One device, kept live. `known` is what the opener handed over: at least the id. */
export function useDeviceDetail<Device extends DeviceRecord>(family: DetailFamily<Device>, known?: Device) {
  const mqtt = useMqtt()
  const { after } = useTimers()
  const device = ref(known) as Ref<Device | undefined>
  const hintShown = ref(false)
  let hintTimers: (() => void)[] = []

  function showHint() {
    hintTimers.forEach((cancel) => cancel())
    hintTimers = [
      after(family.hint.from, () => (hintShown.value = !isCalibrated(device.value ?? {}))),
      after(family.hint.until, () => (hintShown.value = false)),
    ]
  }

  const source = useLiveRecord<Device>(mqtt, async () => (known?.id ? family.load(known.id) : success()), {
    onData(record) {
      device.value = record
      showHint()
    },
  })

  // The last message of a burst still gets its reload, so the page ends on the newest record.
  let resting = false
  let due = false
  function reloadSoon(gap: number) {
    due = resting
    if (resting) return
    resting = true
    void source.reload()
    after(gap, () => {
      resting = false
      if (due) reloadSoon(gap)
    })
  }

  // A device may be bound, or unbound, on a page above this one.
  watch(
    () => device.value?.deviceNo,
    (deviceNo) => {
      mqtt.unsubscribeAll()
      if (!deviceNo) return
      mqtt.subscribe(family.refreshTopic, { deviceNo }, (message) => {
        if (message && device.value) family.merge(device.value, message)
        if (family.reloadGap !== undefined) reloadSoon(family.reloadGap)
      })
      family.watchStatus(mqtt, deviceNo, (vitals) => Object.assign(device.value ?? {}, vitals))
    },
    { immediate: true },
  )

  return { source, device, hintShown }
}
