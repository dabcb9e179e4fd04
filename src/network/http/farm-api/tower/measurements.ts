import { get, post, postForm } from '../operations'
import type { BatchMeasureResult, MeasureAllResult, MeasureInfo, TaskTime } from './towers.types'

export default {
  /** Start a stock measurement on every tower; `data` is the start result shown in a popup. */
  doTowerMeasureStartAll: post<MeasureAllResult>('/api/tower/startAll'),
  /** Results of the last measure-all run. */
  getBatchMeasureInfoList: post<BatchMeasureResult[]>('/api/tower/batchMeasureInfo'),
  /** Reset the devices of the last measure-all run (measure-result page). */
  doResetBatchMeasureInfoList: post('/api/towerPro/resetMeasureInfo'),
  /** Current measurement state and result of a tower. Sends `towerId`, `mode`. */
  getTowerMeasureInfo: postForm<MeasureInfo>('/api/tower/measure/info'),
  /** Start a stock measurement. Sends `deviceNo`, `taskNo`. */
  doTowerMeasureFeedResidueStart: postForm('/api/tower/measure/start'),
  /** Stop a measurement. Sends `deviceNo`, `taskNo`, `initId`. */
  doTowerMeasureFeedResidueStop: postForm('/api/tower/measure/stop'),
  /** Start a calibration (empty-tower) measurement. Sends `deviceNo`, `checkNo`. */
  doTowerMeasureInfoInit: postForm('/api/tower/measure/init'),
  /** Reset the measurement state after a forced unbinding (factory tools). */
  resetMeasureInfo: postForm('/api/tower/resetMeasureInfo'),
  /** Daily measurement times of a tower. Sends `towerId`. */
  getTowerTaskTimesList: get<TaskTime[]>('/api/task/tower/times'),
  /** Change one daily measurement time. Sends `qrtzId`, `time`. */
  doTowerTaskUpdateTime: get('/api/task/tower/updateTime'),
}
