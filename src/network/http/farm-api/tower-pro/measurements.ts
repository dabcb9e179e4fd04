import type { Id } from '@/common/values'
import { get, postForm, reading, repeatable } from '../operations'
import type {
  ByDevice,
  ByTower,
  Figure,
  MeasureInfo,
  ReportQuery,
  ReportTotals,
  TaskTime,
} from '../devices.types'
import type { Page, Paging } from '../types'
import type { TowerProReportRow, TowerProRun } from './towers.types'

/** `mode` is "Manual", "Auto", "AddBefore", "AddAfter" or "Init"; empty, it asks for the latest run of any. */
type RunQuery = ByTower & { mode?: string }

export default {
  /** Current measurement state and result. */
  getTowerProMeasureInfo: reading.postForm<TowerProRun, RunQuery>('/api/towerPro/measure/info'),
  /** Start a stock measurement. */
  doTowerProMeasureFeedResidueStart: repeatable.postForm<unknown, ByDevice>('/api/towerPro/measure/start'),
  /** Stop a measurement. */
  doTowerProMeasureFeedResidueStop: repeatable.postForm<unknown, ByDevice & Pick<MeasureInfo, 'taskNo'>>(
    '/api/towerPro/measure/stop',
  ),
  /** Progress and result of an averaged measurement. */
  getTowerProMeasureInfoResult: reading.postForm<TowerProRun, RunQuery>('/api/towerPro/measure/info/average'),
  /** Start an averaged measurement. */
  doTowerProMeasureInfoStartRefresh: repeatable.postForm<unknown, ByDevice & { checkNo: number }>(
    '/api/towerPro/measure/init/average',
  ),
  /** Stop an averaged measurement. */
  doTowerProMeasureInfoStopRefresh: repeatable.postForm<
    unknown,
    ByDevice & Pick<MeasureInfo, 'taskNo' | 'initId'>
  >('/api/towerPro/measure/stop/average'),
  /** Reset the measurement state (factory tools). */
  resetMeasureInfoTowerPro: repeatable.postForm<unknown>('/api/towerPro/resetMeasureInfo'),
  /** Report figures of a day, month or period. */
  getTowerProReportByTime: reading.postForm<ReportTotals, ReportQuery>('/api/towerPro/reportByTime'),
  /** Report rows (rows in `rows`). */
  getTowerProReportByTimeList: reading.postForm<
    Page<TowerProReportRow>,
    ReportQuery & Paging & { way: string }
  >('/api/towerPro/reportByTimeList'),
  /** Correct the weighbridge weight of a measurement log. */
  doTowerProUpdateBdCorrection: repeatable.postForm<Figure, { logId: Id; bdWeight: string }>(
    '/api/towerPro/updateBdCorrection',
  ),
  /** Daily measurement times. */
  getTaskTowerProTimes: get<TaskTime[], ByTower>('/api/task/towerPro/times'),
  /** Add a daily measurement time to the tower with that `id`. */
  doTaskTowerPro: postForm<unknown, { id: Id }>('/api/task/towerPro'),
  /** Delete a daily measurement time. */
  doTaskTowerProDelete: repeatable.postForm<unknown, { id: Id }>('/api/task/towerPro/delete'),
  /** Change a daily measurement time. */
  doTaskTowerProUpdateTime: repeatable.get<unknown, { qrtzId: Id; time: string }>(
    '/api/task/towerPro/updateTime',
  ),
}
