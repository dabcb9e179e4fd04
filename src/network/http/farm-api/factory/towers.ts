import { get, post, postForm } from '../operations'
import type { Binding, BoundRecord } from '../tower/provisioning'

export default {
  /**
   * Towers under quality testing (also the ageing page's source list). Sends `pageNum`, `pageSize`,
   * `startTime`, `endTime` (the ageing page adds `pass`).
   */
  getQualityList: get('/api/device-check/list'),
  /** Start the quality test of several towers. Sends a list: ids of the chosen towers. */
  startTowerBatchCheck: post('/api/device-check/batchStart'),
  /** Stop a quality-test measurement. Sends `deviceNo`, `taskNo`. */
  stopTowerBatchCheck: postForm('/api/tower/measure/stop'),
  /** Pass or fail a tower. Sends `id`, `pass`, `remark`. */
  isTowerQualityPass: postForm('/api/device-check/handle'),
  /** Release a tested tower from the factory store. Sends `id`. */
  outStoreTower: postForm('/api/device-check/goOut'),
  /** Quality-test history. Sends `pageNum`, `pageSize`, `startTime`, `endTime`. */
  getCheckRecord: postForm('/api/device-check/history'),
  /** Check-bind a provisioned tower (device source 2). */
  doCheckBindTower: postForm<BoundRecord, Binding>('/api/device-check/checkBind'),
  /** Detail rows of one tower under ageing test (rows in `rows`). Sends `id`. */
  getAgingListTwo: get('/api/device-aging/listAgingTwo'),
  /** Start the ageing test of several towers. Sends `ids`, `duration`. */
  batchStartAging: postForm('/api/device-aging/batchStartAging'),
  /** Stop the ageing test of a tower. Sends `agingId`, `deviceNo`, `taskNo`. */
  stopAging: postForm('/api/device-aging/stop'),
  /**
   * Decide the ageing test: pass releases the tower from the store, fail records the remark. Sends `id`,
   * `pass`, `remark`.
   */
  notPassAging: postForm('/api/device-aging/handleAging'),
  /** Test a tower's ageing again. Sends `id`, `remark`. */
  reCheckAging: postForm('/api/device-aging/handleAgingAgain'),
  /** Ageing-test history. Sends `pageNum`, `pageSize`, `pass`, `startTime`, `endTime`. */
  getAgingRecord: postForm('/api/device-aging/historyAging'),
  /**
   * Detail rows of one history record (also read by the silo and tower-pro quality histories). Sends `id`.
   */
  getAgingRecordTwo: get('/api/device-aging/historyAgingTwo'),
  /** Device record by number (forced unbinding). Sends `deviceNo`. */
  deviceInfoByNo: get('/api/tower/deviceInfoByNo'),
  /**
   * Force-unbind a tower device from its farm. Sends `deviceNo`, `isReset` (1 when the measurement state
   * is to be reset as well, else 0).
   */
  forceUnbind: postForm('/api/tower/forceUnbind'),
}
