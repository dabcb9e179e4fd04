import { computed, reactive } from 'vue'
import type { RepeatableResult } from '@/network/http/farm-result'
import { sendOnce, submitOrNotice, useAction } from '@/page-kit'
import { showNotice, whileWatched } from '@/runtime'
import { isUnderWay, runButton, type Run, type RunPhase } from './run-rules'
import { useFollowedRun, type RunRules, type RunTarget } from './use-followed-run'

/** A family's stock measurement. */
export interface MeasureFamily extends RunRules {
  start(deviceNo: string, last: Run): Promise<RepeatableResult>
  stop(deviceNo: string, run: Run): Promise<RepeatableResult>
  /** Where "去绑定" leads. */
  openBinding(target: RunTarget): unknown
  /** Shown in place of the result while a run is in that phase. */
  phaseTexts?: Partial<Record<RunPhase, string>>
  /** Neither a read nor its failure covers the page: what is shown stays.  */
  uncovered?: boolean
  /** How the run's begin is written. */
  timeFormat: string
}

export type Measurement = ReturnType<typeof useMeasurement>

export function useMeasurement(family: MeasureFamily, target: RunTarget) {
  const followed = useFollowedRun(family, target)
  const { source, run, isStoppable, isStillItsDevice } = followed
  const { deviceNo } = target

  async function start(number: string) {
    if (!(await whileWatched(isStillItsDevice))) return
    if (!(await submitOrNotice(() => family.start(number, run.value), '请稍候'))) return
    // The run's pushes may have come before this answer.
    if (!isUnderWay(run.value)) run.value = { ...run.value, status: 'starting', schedule: 0 }
    void source.reload()
  }

  /** A stop that succeeds changes nothing here: the device's push brings the new status. */
  async function stop(number: string) {
    // Until this run has been read, the `taskNo` at hand is that of the run before.
    const read = source.data ?? {}
    const isRead = isUnderWay(read) && read.beginTime === run.value.beginTime
    if (!isRead && !(await isStoppable())) return
    const result = await sendOnce(() => family.stop(number, run.value), '请稍候')
    if (result && !result.isOk) await showNotice(result.msg)
  }

  const press = useAction(() => {
    if (!deviceNo) return family.openBinding(target)
    return run.value.status === 'running' ? stop(deviceNo) : start(deviceNo)
  })

  const button = computed(() => runButton(run.value, !!deviceNo))
  return reactive({ ...followed, bound: !!deviceNo, button, press })
}
