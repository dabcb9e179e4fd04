import { get, postForm } from '../operations'
import type { ByTower, TaskTime } from '../tower/towers.types'

export default {
  /** Current measurement state and result. Sends `towerId`, `mode`. */
  getGranaryMeasureInfo: postForm('/api/granary/measure/info'),
  /** Start a stock measurement. Sends `deviceNo`. */
  doGranaryMeasureFeedResidueStart: postForm('/api/granary/measure/start'),
  /** Stop a measurement. Sends `deviceNo`, `taskNo`. */
  doStopGranaryMeasureInfoInit: postForm('/api/granary/measure/stop'),
  /** Progress of an averaged (several-point) measurement. Sends `towerId`, `mode`. */
  getGranaryMeasureInfoRefresh: postForm('/api/granary/measure/info/average'),
  /** Start an averaged calibration measurement. Sends `deviceNo`, `checkNo`. */
  doGranaryMeasureInfoInitRefresh: postForm('/api/granary/measure/init/average'),
  /** Stop an averaged measurement. Sends `deviceNo`, `taskNo`, `initId`. */
  doGranaryMeasureInfoStopRefresh: postForm('/api/granary/measure/stop/average'),
  /** Which weighbridge options a measurement log allows. Sends `logId`. */
  getGranaryShowHaveOut: get('/api/granary/showHaveOut'),
  /**
   * Check a weighbridge ticket before saving (`checkStatus` and a message come back). Sends `logId`,
   * `haveOut`, `bdWeight`.
   */
  doGranarySaveBdWeightCheck: postForm('/api/granary/saveBdWeight/check'),
  /** Save a weighbridge ticket for a measurement log. Sends `logId`, `haveOut`, `bdWeight`. */
  doGranarySaveBdWeight: postForm('/api/granary/saveBdWeight'),
  /** Daily measurement times of a silo. */
  getTaskGranaryTimes: get<TaskTime[], ByTower>('/api/task/granary/times'),
  /** Add a daily measurement time. Sends `id` = the silo. */
  doTaskGranary: postForm('/api/task/granary'),
  /** Delete a daily measurement time. Sends `id` = the time entry. */
  doTaskGranaryDelete: postForm('/api/task/granary/delete'),
  /** Change a daily measurement time. Sends `qrtzId`, `time`. */
  doTaskGranaryUpdateTime: get('/api/task/granary/updateTime'),
}
