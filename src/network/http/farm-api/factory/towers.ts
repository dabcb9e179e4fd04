import type { Id } from '@/common/values'
import { get, postForm, reading, repeatable } from '../operations'
import type { Binding, BoundRecord } from '../tower/provisioning'
import type { ByDevice } from '../devices.types'
import type { Page } from '../types'
import type * as Factory from './factory.types'

export default {
  /** Towers under quality testing. */
  getQualityList: get<Factory.QualityCheckRecord[], Factory.PeriodQuery>('/api/device-check/list'),
  /** Start the quality test of several towers, by the ids of their check records. */
  startTowerBatchCheck: repeatable.post<unknown, Id[]>('/api/device-check/batchStart'),
  /** Stop a quality-test measurement. */
  stopTowerBatchCheck: repeatable.postForm<unknown, Factory.CheckStop>('/api/tower/measure/stop'),
  /** Pass or fail a tower. */
  isTowerQualityPass: postForm<unknown, Factory.Verdict>('/api/device-check/handle'),
  /** Release a tested tower from the factory store. */
  outStoreTower: repeatable.postForm<unknown, { id: Id }>('/api/device-check/goOut'),
  /** Quality-test history. */
  getCheckRecord: reading.postForm<Page<Factory.QualityCheckHistoryRow>, Factory.PeriodQuery>(
    '/api/device-check/history',
  ),
  /** Check-bind a provisioned tower (device source 2). */
  doCheckBindTower: postForm<BoundRecord, Binding>('/api/device-check/checkBind'),
  /** Towers under ageing test. */
  getAgingList: get<Page<Factory.AgingRecord>, Factory.AgingQuery>('/api/device-aging/listAging'),
  /** Detail rows of one tower under ageing test (rows in `rows`). */
  getAgingListTwo: get<Page<Factory.Anomaly>, { id: Id }>('/api/device-aging/listAgingTwo'),
  /** Start the ageing test of several towers. */
  batchStartAging: repeatable.postForm<unknown, Factory.AgingStart>('/api/device-aging/batchStartAging'),
  /** Stop the ageing test of a tower. */
  stopAging: repeatable.postForm<unknown, Factory.AgingStop>('/api/device-aging/stop'),
  /** Decide the ageing test: pass releases the tower from the store, fail records the remark. */
  notPassAging: repeatable.postForm<unknown, Factory.Verdict>('/api/device-aging/handleAging'),
  /** Send a tower back to the quality test. */
  reCheckAging: postForm<unknown, Factory.ReCheck>('/api/device-aging/handleAgingAgain'),
  /** Ageing-test history. */
  getAgingRecord: reading.postForm<Page<Factory.AgingHistoryRow>, Factory.PeriodQuery>(
    '/api/device-aging/historyAging',
  ),
  /**
   * Detail rows of one history record (also read by the silo and tower-pro quality histories). Sends `id`.
   */
  getAgingRecordTwo: get('/api/device-aging/historyAgingTwo'),
  /** Device record by number (forced unbinding). */
  deviceInfoByNo: get<Factory.DeviceLookupRecord, ByDevice>('/api/tower/deviceInfoByNo'),
  /** Force-unbind a tower device from its farm. */
  forceUnbind: repeatable.postForm<unknown, Factory.ForcedUnbinding>('/api/tower/forceUnbind'),
}
