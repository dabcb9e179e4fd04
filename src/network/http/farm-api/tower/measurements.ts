import type { Id } from '@/common/values'
import { get, reading, repeatable } from '../operations'
import type { ByDevice, ByTower, MeasureAllResult, MeasureInfo, TaskTime } from '../devices.types'
import type { BatchMeasureResult } from './towers.types'

export default {
  /** Start a stock measurement on every tower; `data` is the start result shown in a popup. */
  doTowerMeasureStartAll: repeatable.post<MeasureAllResult>('/api/tower/startAll'),
  /** Results of the last measure-all run. */
  getBatchMeasureInfoList: reading.post<BatchMeasureResult[]>('/api/tower/batchMeasureInfo'),
  /** Reset the devices of the last measure-all run (measure-result page). */
  doResetBatchMeasureInfoList: repeatable.post<unknown>('/api/towerPro/resetMeasureInfo'),
  /** Current measurement state and result of a tower. */
  getTowerMeasureInfo: reading.postForm<MeasureInfo, ByTower & { mode: 'Manual' | 'Init' }>(
    '/api/tower/measure/info',
  ),
  /** Start a stock measurement. */
  doTowerMeasureFeedResidueStart: repeatable.postForm<unknown, ByDevice & { taskNo: string }>(
    '/api/tower/measure/start',
  ),
  /** Stop a measurement. */
  doTowerMeasureFeedResidueStop: repeatable.postForm<
    unknown,
    ByDevice & Pick<MeasureInfo, 'taskNo' | 'initId'>
  >('/api/tower/measure/stop'),
  /** Start a calibration (empty-tower) measurement. */
  doTowerMeasureInfoInit: repeatable.postForm<unknown, ByDevice & { checkNo: number }>(
    '/api/tower/measure/init',
  ),
  /** Reset the measurement state after a forced unbinding (factory tools). */
  resetMeasureInfo: repeatable.postForm<unknown>('/api/tower/resetMeasureInfo'),
  /** Daily measurement times of a tower. */
  getTowerTaskTimesList: get<TaskTime[], ByTower>('/api/task/tower/times'),
  /** Change one daily measurement time. */
  doTowerTaskUpdateTime: repeatable.get<unknown, { qrtzId: Id; time: string }>('/api/task/tower/updateTime'),
}
