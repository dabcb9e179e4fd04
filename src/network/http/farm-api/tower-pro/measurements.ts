import { get, postForm } from '../operations'
import type { ByTower, TaskTime } from '../tower/towers.types'

export default {
  /** Current measurement state and result. Sends `towerId`, `mode`. */
  getTowerProMeasureInfo: postForm('/api/towerPro/measure/info'),
  /** Start a stock measurement. Sends `deviceNo`. */
  doTowerProMeasureFeedResidueStart: postForm('/api/towerPro/measure/start'),
  /** Stop a measurement. Sends `deviceNo`, `taskNo`. */
  doTowerProMeasureFeedResidueStop: postForm('/api/towerPro/measure/stop'),
  /** Progress and result of an averaged measurement. Sends `towerId`, `mode`. */
  getTowerProMeasureInfoResult: postForm('/api/towerPro/measure/info/average'),
  /** Start an averaged measurement. Sends `deviceNo`, `checkNo`. */
  doTowerProMeasureInfoStartRefresh: postForm('/api/towerPro/measure/init/average'),
  /** Stop an averaged measurement. Sends `deviceNo`, `taskNo`, `initId`. */
  doTowerProMeasureInfoStopRefresh: postForm('/api/towerPro/measure/stop/average'),
  /** Reset the measurement state (factory tools). */
  resetMeasureInfoTowerPro: postForm('/api/towerPro/resetMeasureInfo'),
  /**
   * Report figures of a day, month or period. Sends `towerId`, `time`, `type`; the custom report sends
   * `towerId`, `time`, `endTime`.
   */
  getTowerProReportByTime: postForm('/api/towerPro/reportByTime'),
  /** Report rows (rows in `rows`). Sends the report's query with `pageNum`, `pageSize`, `way`. */
  getTowerProReportByTimeList: postForm('/api/towerPro/reportByTimeList'),
  /** Correct the weighbridge weight of a measurement log. Sends `logId`, `bdWeight` (at most 9999.99). */
  doTowerProUpdateBdCorrection: postForm('/api/towerPro/updateBdCorrection'),
  /** Daily measurement times. */
  getTaskTowerProTimes: get<TaskTime[], ByTower>('/api/task/towerPro/times'),
  /** Add a daily measurement time. Sends `id` = the tower. */
  doTaskTowerPro: postForm('/api/task/towerPro'),
  /** Delete a daily measurement time. Sends `id` = the time entry. */
  doTaskTowerProDelete: postForm('/api/task/towerPro/delete'),
  /** Change a daily measurement time. Sends `qrtzId`, `time`. */
  doTaskTowerProUpdateTime: get('/api/task/towerPro/updateTime'),
}
