import { fixed, get, post, postForm } from '../operations'
import type { Binding, BoundRecord } from '../tower/provisioning'

export default {
  /** Silos under quality testing. Sends `pageNum`, `pageSize`, `startTime`, `endTime`. */
  getFeedSiloQualityList: get('/api/granary/device-check/list'),
  /** Start the quality test of several silos. Sends a list: ids of the chosen silos. */
  startFeedSiloBatchCheckAA: post('/api/granary/device-check/batchStart'),
  /** Stop a quality-test measurement. Sends `deviceNo`, `taskNo`. */
  stopFeedSiloBatchCheck: postForm('/api/granary/measure/stop'),
  /** Pass or fail a silo. Sends `id`, `pass`, `remark`. */
  isFeedSiloQualityPass: postForm('/api/granary/device-check/handle'),
  /** Release a tested silo from the factory store. Sends `id`. */
  outStoreFeedSilo: postForm('/api/granary/device-check/goOut'),
  /** Quality-test history. Sends `pageNum`, `pageSize`, `startTime`, `endTime`. */
  getFeedSiloCheckRecord: postForm('/api/granary/device-check/history'),
  /** Check-bind a provisioned silo. */
  doCheckBindGranary: postForm<BoundRecord, Binding>(
    '/api/granary/device-check/checkBind',
    fixed({ hotModule: 0 }),
  ),
  /** Silos under ageing test. Sends `pageNum`, `pageSize`, `pass`, `startTime`, `endTime`. */
  getFeedSiloAgingList: get('/api/granary/device-aging/listAging'),
  /** Detail rows of one silo under ageing test. Sends `id`. */
  getFeedSiloAgingListTwo: get('/api/granary/device-aging/listAgingTwo'),
  /** Start the ageing test of several silos. Sends `ids`, `duration`. */
  startFeedSiloBatchCheck: postForm('/api/granary/device-aging/batchStartAging'),
  /** Stop the ageing test of a silo. Sends `agingId`, `deviceNo`, `taskNo`. */
  stopFeedSiloAging: postForm('/api/granary/device-aging/stop'),
  /** Decide the ageing test of a silo. Sends `id`, `pass`, `remark`. */
  outStoreAndNotPassFeedSiloAging: postForm('/api/granary/device-aging/handleAging'),
  /** Test a silo's ageing again. Sends `id`, `remark`. */
  reCheckFeedSiloAging: postForm('/api/granary/device-aging/handleAgingAgain'),
  /** Ageing-test history. Sends `pageNum`, `pageSize`, `pass`, `startTime`, `endTime`. */
  getFeedSiloAgingRecord: postForm('/api/granary/device-aging/historyAging'),
  /** Detail rows of one ageing history record. Sends `id`. */
  getFeedSiloAgingRecordTwo: get('/api/granary/device-aging/listAgingTwo'),
  /** Device record by number. Sends `deviceNo`. */
  deviceInfoByNoFeedSilo: get('/api/granary/deviceInfoByNo'),
  /** Force-unbind a silo device. Sends `deviceNo`, `isReset`. */
  forceUnbindFeedSilo: postForm('/api/granary/forceUnbind'),
}
