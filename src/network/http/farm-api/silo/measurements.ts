import type { Id } from '@/common/values'
import { get, postForm, reading, repeatable } from '../operations'
import type { ByDevice, ByTower, MeasureInfo, TaskTime } from '../devices.types'
import type { SiloReportRow, WeighbridgeSlip } from './silos.types'

export default {
  /** Current measurement state and result. */
  getGranaryMeasureInfo: reading.postForm<MeasureInfo, ByTower & { mode: 'Manual' }>(
    '/api/granary/measure/info',
  ),
  /** Start a stock measurement. */
  doGranaryMeasureFeedResidueStart: repeatable.postForm<unknown, ByDevice>('/api/granary/measure/start'),
  /** Stop a measurement. */
  doStopGranaryMeasureInfoInit: repeatable.postForm<unknown, ByDevice & Pick<MeasureInfo, 'taskNo'>>(
    '/api/granary/measure/stop',
  ),
  /** Progress of an averaged (several-point) measurement. */
  getGranaryMeasureInfoRefresh: reading.postForm<MeasureInfo, ByTower & { mode: 'Init' }>(
    '/api/granary/measure/info/average',
  ),
  /** Start an averaged calibration measurement. */
  doGranaryMeasureInfoInitRefresh: repeatable.postForm<unknown, ByDevice & { checkNo: number }>(
    '/api/granary/measure/init/average',
  ),
  /** Stop an averaged measurement. */
  doGranaryMeasureInfoStopRefresh: repeatable.postForm<
    unknown,
    ByDevice & Pick<MeasureInfo, 'taskNo' | 'initId'>
  >('/api/granary/measure/stop/average'),
  /** Which weighbridge options a measurement log allows. */
  getGranaryShowHaveOut: get<boolean, { logId: Id }>('/api/granary/showHaveOut'),
  /** Check a weighbridge ticket before saving (`checkStatus` and a message come back). */
  doGranarySaveBdWeightCheck: reading.postForm<
    { checkStatus: boolean; msg?: string | null },
    WeighbridgeSlip
  >('/api/granary/saveBdWeight/check'),
  /** Save a weighbridge ticket for a measurement log. */
  doGranarySaveBdWeight: repeatable.postForm<SiloReportRow[], WeighbridgeSlip>('/api/granary/saveBdWeight'),
  /** Daily measurement times of a silo. */
  getTaskGranaryTimes: get<TaskTime[], ByTower>('/api/task/granary/times'),
  /** Add a daily measurement time to the silo with that `id`; the platform picks the time. */
  doTaskGranary: postForm<unknown, { id: Id }>('/api/task/granary'),
  /** Delete a daily measurement time. */
  doTaskGranaryDelete: repeatable.postForm<unknown, { id: Id }>('/api/task/granary/delete'),
  /** Change a daily measurement time. */
  doTaskGranaryUpdateTime: repeatable.get<unknown, { qrtzId: Id; time: string }>(
    '/api/task/granary/updateTime',
  ),
}
