import { computed, reactive } from 'vue'
import type { Id } from '@/common/values'
import type { DeviceTimer, NamedDevice } from '@/network/http/farm-api/tower/workbench.types'
import { joinFarmRequests, success } from '@/network/http/farm-result'
import { rowsOf, untilEdited, useRemote, useSelection, useTickGuard } from '@/page-kit'
import type { Workbench } from '../workbench'

/** A new time point, or the one with that id, together with the devices it can be linked to. */
export function useTimePointDraft(timePoints: Workbench['timePoints'], id?: Id) {
  const draft = reactive({ timers: '', enable: false })
  const selection = useSelection<{ id: Id }>(
    () => devices.value,
    (device) => device.id,
  )

  function fill([, point]: [unknown, DeviceTimer | null | undefined]) {
    if (!point) return
    draft.timers = point.timers ?? ''
    draft.enable = !!point.enable
    selection.clear()
    for (const deviceId of point.deviceIds ?? []) selection.toggle({ id: deviceId })
  }

  const source = useRemote(
    () =>
      joinFarmRequests([
        timePoints.choices({ page: 1, size: 999 }),
        id ? timePoints.one(id) : Promise.resolve(success<never>()),
      ]),
    { onData: untilEdited(() => [draft, selection.ids()], fill) },
  )
  const stored = computed(() => source.data?.[1])
  const devices = computed((): NamedDevice[] => rowsOf(source.data?.[0]))

  useTickGuard(selection.ids, () => stored.value?.deviceIds ?? [])

  return {
    draft,
    source,
    devices,
    selection,
    /** Saving before then would switch the time point off and link it to every device. */
    isLoaded: computed(() => !id || !!stored.value),

    send() {
      const values = { ...draft, deviceIds: selection.rows().map((device) => device.id) }
      return stored.value
        ? timePoints.update({ ...stored.value, ...values, devices: undefined })
        : timePoints.create(values)
    },
  }
}
