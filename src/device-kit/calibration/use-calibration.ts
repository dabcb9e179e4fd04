import type { Id } from '@/common/values'
import type { RepeatableResult } from '@/network/http/farm-result'
import { sendOnce, submitOrNotice, useAction } from '@/page-kit'
import { whileWatched, withWaiting } from '@/runtime'
import { isUnderWay, type Run } from '../run/run-rules'
import { useFollowedRun, type RunRules, type RunTarget } from '../run/use-followed-run'
import type { CalibrationRow } from './calibration-rules'

/** A family's volume calibration. */
export interface CalibrationFamily extends RunRules {
  start(sent: { checkNo: number; deviceNo?: string }): Promise<RepeatableResult>
  stop(sent: { deviceNo?: string; initId?: Id | null; taskNo?: string | null }): Promise<RepeatableResult>
  /** Tells the user that a cancel was refused. */
  reportRefusedStop(message: string): unknown
  /** The button's text while the device is offline and idle. @default "校准" */
  offlineLabel?: string
  /** The cards under the progress, each a list of rows. */
  cards(run: Run): CalibrationRow[][]
}

const CHECK_NO = 3

export function useCalibration(family: CalibrationFamily, target: RunTarget) {
  const followed = useFollowedRun(family, target)
  const { source, run, isStoppable, isStillItsDevice } = followed
  const { deviceNo } = target

  const reload = () => withWaiting('请稍候', source.reload)

  async function start() {
    if (!(await whileWatched(isStillItsDevice))) return
    if (await submitOrNotice(() => family.start({ checkNo: CHECK_NO, deviceNo }), '请稍候')) await reload()
  }

  async function cancel() {
    if (!(await isStoppable())) return
    const { initId, taskNo } = run.value
    const result = await sendOnce(() => family.stop({ deviceNo, initId, taskNo }), '请稍候')
    if (result?.isOk) await reload()
    else if (result) family.reportRefusedStop(result.msg)
  }

  const press = useAction(() => (isUnderWay(run.value) ? cancel() : start()))
  return { ...followed, press }
}
