import { computed, reactive } from 'vue'
import type { Id } from '@/common/values'
import type { DeviceTimer, NamedDevice } from '@/network/http/farm-api/tower/workbench.types'
import { joinFarmRequests, success } from '@/network/http/farm-result'
import { rowsOf, sharedForm, useRemote, useSelection, useTickGuard } from '@/page-kit'
import type { Workbench } from '../workbench'

/** A new time point, or the one with that id, together with the devices it can be linked to. */
export function useTimePointDraft(timePoints: Workbench['timePoints'], id?: Id) {
  const selection = useSelection<{ id: Id }>(
    () => devices.value,
    (device) => device.id,
  )
  const draft = reactive({
    timers: '',
    enable: false,
    get deviceIds() {
      return selection.ids()
    },
    set deviceIds(ids: Id[]) {
      selection.clear()
      for (const id of ids) selection.toggle({ id })
    },
  })

  const shared = sharedForm({
    rows: () => [draft],
    fill([, point]: [unknown, DeviceTimer | null | undefined]) {
      if (!point) return
      const { timers, enable, deviceIds } = point
      Object.assign(draft, { timers: timers ?? '', enable: !!enable, deviceIds: deviceIds ?? [] })
    },
    parts: [
      { name: '时间', fields: ['timers'] },
      { name: '是否启用', fields: ['enable'], text: ({ enable }) => (enable ? '启用' : '禁用') },
      { name: '关联设备', fields: ['deviceIds'] },
    ],
  })
  const source = useRemote(
    () =>
      joinFarmRequests([
        timePoints.choices({ page: 1, size: 999 }),
        id ? timePoints.one(id) : Promise.resolve(success<never>()),
      ]),
    // One that a colleague has deleted must not be saved as a new one.
    { onData: shared, isEmpty: ([, point]) => !!id && !point },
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
    /** A colleague may have changed it since. */
    isCurrent: async () => !id || shared.isCurrent(source),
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
