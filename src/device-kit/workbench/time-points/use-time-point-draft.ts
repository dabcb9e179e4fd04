import { computed, reactive, shallowRef } from 'vue'
import type { Id } from '@/common/values'
import type { DeviceTimer } from '@/network/http/farm-api/tower/workbench.types'
import { joinFarmRequests, success } from '@/network/http/farm-result'
import { rowsOf, useRemote, useSelection, useTickGuard } from '@/page-kit'
import type { Workbench } from '../workbench'

/** A new time point, or the one with that id, together with the devices it can be linked to. */
export function useTimePointDraft(timePoints: Workbench['timePoints'], id?: Id) {
  const draft = reactive({ timers: '', enable: false })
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
        selection.clear()
        for (const deviceId of point.deviceIds ?? []) selection.toggle({ id: deviceId })
      },
    },
  )

  const devices = computed(() => rowsOf(source.data?.[0]))
  const selection = useSelection<{ id: Id }>(
    () => devices.value,
    (device) => device.id,
  )

  useTickGuard(selection.ids, () => stored.value?.deviceIds ?? [])

  return {
    draft,
    source,
    devices,
    selection,
    /** Saving before then would switch the time point off and link it to every device. */
    isLoaded: computed(() => !id || !!stored.value),
    /** It was for some devices, or some were ticked, which may have gone since. It would now measure them all. */
    isWidened: computed(
      () => !selection.rows().length && !!(stored.value?.deviceIds?.length || selection.picked().length),
    ),

    send() {
      const values = { ...draft, deviceIds: selection.rows().map((device) => device.id) }
      return stored.value
        ? timePoints.update({ ...stored.value, ...values, devices: undefined })
        : timePoints.create(values)
    },
  }
}
