import { computed, reactive, shallowRef } from 'vue'
import type { Id } from '@/common/values'
import type { DeviceTimer } from '@/network/http/farm-api/tower/workbench.types'
import { joinFarmRequests, success } from '@/network/http/farm-result'
import { rowsOf, useRemote } from '@/page-kit'
import type { Workbench } from '../workbench'

/** A new time point, or the one with that id, together with the devices it can be linked to. */
export function useTimePointDraft(timePoints: Workbench['timePoints'], id?: Id) {
  const draft = reactive({ timers: '', enable: false, ticked: new Set<string>() })
  const stored = shallowRef<DeviceTimer>()

  // The stored time point is read once, so that a pull keeps what has been changed since.
  const source = useRemote(
    () =>
      joinFarmRequests([
        timePoints.choices({ page: 1, size: 999 }),
        id && !stored.value ? timePoints.one(id) : Promise.resolve(success<never>()),
      ]),
    {
      onData([, point]) {
        if (!point) return
        stored.value = point
        draft.timers = point.timers ?? ''
        draft.enable = !!point.enable
        draft.ticked = new Set(point.deviceIds?.map(String))
      },
    },
  )

  const devices = computed(() => rowsOf(source.data?.[0]))
  const isTicked = (deviceId: Id) => draft.ticked.has(String(deviceId))
  const deviceIds = computed(() => devices.value.map((device) => device.id).filter(isTicked))
  const allTicked = computed(
    () => devices.value.length > 0 && deviceIds.value.length === devices.value.length,
  )

  return {
    draft,
    source,
    devices,
    deviceIds,
    allTicked,
    isTicked,
    /** Saving before then would switch the time point off and link it to every device. */
    isLoaded: computed(() => !id || !!stored.value),

    toggle(deviceId: Id) {
      if (!draft.ticked.delete(String(deviceId))) draft.ticked.add(String(deviceId))
    },

    toggleAll() {
      draft.ticked = new Set(allTicked.value ? [] : devices.value.map((device) => String(device.id)))
    },

    send() {
      const values = { timers: draft.timers, enable: draft.enable, deviceIds: deviceIds.value }
      return stored.value
        ? timePoints.update({ ...stored.value, ...values, devices: undefined })
        : timePoints.create(values)
    },
  }
}
