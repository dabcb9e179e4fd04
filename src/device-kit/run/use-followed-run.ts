import { computed, onScopeDispose, ref, watch } from 'vue'
import type { Id } from '@/common/values'
import type { MeasureInfo } from '@/network/http/farm-api/devices.types'
import type { FarmResult } from '@/network/http/farm-result'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { readPersistently } from '@/network/http/transport'
import { useMqtt } from '@/network/mqtt/use-mqtt'
import { useRemote } from '@/page-kit'
import { refreshList, showNotice, showToast, whileWatched, withLoading, withWaiting } from '@/runtime'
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

/**
 * What to call the device that the commands go to. That is the one of the `deviceNo`: an address may name the id of
 * another.
 */
function useDeviceName({ find }: LiveFamily, { id, deviceNo }: RunTarget) {
  const record = useRemote(() => find(id), { immediate: !!deviceNo })
  return computed(() => {
    if (record.status === 'loading') return ''
    return record.data?.deviceNo === deviceNo ? record.data?.name : deviceNo
  })
}

/** A measurement or a calibration, followed through pushes and the reads they cause. Nothing polls. */
export function useFollowedRun(rules: RunRules, target: RunTarget) {
  const { id, deviceNo, network } = target
  const mqtt = useMqtt()
  const name = useDeviceName(rules, target)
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

  /** Pushes carry no ids, so a run is read before it is stopped. Resolves whether it is still to be stopped. */
  async function isStoppable(): Promise<boolean> {
    const read = await whileWatched(() => withWaiting('请稍候', source.reload))
    if (read && !read.data) void showNotice('提示', read.isOk ? '系统异常' : read.msg)
    return !!read?.data && isUnderWay(run.value)
  }

  /** Asked before a command: two towers may have exchanged their devices since the page was opened. */
  async function isStillItsDevice(): Promise<boolean> {
    const read = () => readPersistently(() => rules.find(id))
    const { isOk, msg, data } = await withLoading('加载中', read)
    if (data && (data.deviceNo ?? '') === (deviceNo ?? '')) return true
    // The list beneath has handed over the old device, and would do so again.
    if (data) refreshList.emit()
    const failure = `指令未发送：${isOk ? '系统异常' : msg}`
    showToast(data ? `${rules.noun}的设备已更换，请返回后重新进入` : failure)
    return false
  }

  return { name, source, run, offline, progress, phase, isStoppable, isStillItsDevice }
}
