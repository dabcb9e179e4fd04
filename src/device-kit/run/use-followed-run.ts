import { computed, onScopeDispose, ref, watch } from 'vue'
import type { Id } from '@/common/values'
import type { MeasureInfo } from '@/network/http/farm-api/devices.types'
import type { FarmResult } from '@/network/http/farm-result'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { OFFLINE, type LiveFamily } from '../live'
import { useLiveRecord } from '../use-live-record'
import { isUnderWay, readClock, type Run, type RunClock, type RunPhase } from './run-rules'

/** The device that a page was opened for. */
export interface RunTarget {
  id: Id
  deviceNo?: string
  network?: string
}

/** How a family's runs of one mode are followed. */
export interface RunRules extends LiveFamily {
  read(id: Id): Promise<FarmResult<MeasureInfo>>
  /** The run to show after a read. */
  adopt(shown: Run, record: MeasureInfo): Run
  /** The run to show after a refresh message. */
  push(shown: Run, message: DeviceRefreshMessage): Run
  /** Whether the run is read again after that message. */
  rereads(message: DeviceRefreshMessage | undefined): boolean
  /** Without a clock the progress is the run's `schedule`. */
  clock?: RunClock
  /** Subscribe to nothing for a device that was offline when the page opened. */
  ignoresOffline?: boolean
}

/** The time now, ticking each second while `ticks` holds. */
function useSeconds(ticks: () => boolean) {
  const now = ref(Date.now())
  let timer: ReturnType<typeof setInterval> | undefined
  watch(ticks, (on) => {
    clearInterval(timer)
    now.value = Date.now()
    if (on) timer = setInterval(() => (now.value = Date.now()), 1000)
  })
  onScopeDispose(() => clearInterval(timer))
  return now
}

/** A measurement or a calibration, followed through pushes and the reads they cause. Nothing polls. */
export function useFollowedRun(rules: RunRules, { id, deviceNo, network }: RunTarget) {
  const mqtt = useMqtt()
  const run = ref<Run>({ network })
  const offline = computed(() => run.value.network === OFFLINE)

  // What is pushed during a read may be newer than its answer, so it is laid over that answer again.
  let pushedSinceRead: DeviceRefreshMessage[] = []
  function read() {
    pushedSinceRead = []
    return rules.read(id)
  }
  const source = useLiveRecord(mqtt, read, {
    onData: (record) => (run.value = pushedSinceRead.reduce(rules.push, rules.adopt(run.value, record))),
  })

  if (deviceNo && !(rules.ignoresOffline && offline.value))
    mqtt.subscribe(rules.refreshTopic, { deviceNo }, (message) => {
      if (message) {
        pushedSinceRead.push(message)
        run.value = rules.push(run.value, message)
      }
      if (rules.rereads(message)) void source.reload()
    })

  const now = useSeconds(() => !!rules.clock && run.value.status === 'running')
  const clock = computed(() =>
    rules.clock && run.value.status === 'running'
      ? readClock(rules.clock, run.value.beginTime, now.value)
      : undefined,
  )
  const progress = computed(() =>
    rules.clock ? (clock.value?.progress ?? 0) : Number(run.value.schedule) || 0,
  )
  const phase = computed((): RunPhase | undefined => {
    if (!isUnderWay(run.value)) return undefined
    return run.value.status === 'starting' ? 'starting' : (clock.value?.phase ?? 'collecting')
  })

  return { source, run, offline, progress, phase }
}
