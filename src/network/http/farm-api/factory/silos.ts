import type { Id } from '@/common/values'
import { fixed, get, postForm, reading, repeatable } from '../operations'
import type { Binding, BoundRecord } from '../tower/provisioning'
import type { ByDevice } from '../devices.types'
import type { Page } from '../types'
import type * as Factory from './factory.types'

export default {
  /** Silos under quality testing. */
  getFeedSiloQualityList: get<Factory.QualityCheckRecord[], Factory.PeriodQuery>(
    '/api/granary/device-check/list',
  ),
  /** Start the quality test of several silos, by the ids of their check records. */
  startFeedSiloBatchCheckAA: repeatable.post<unknown, Id[]>('/api/granary/device-check/batchStart'),
  /** Stop a quality-test measurement. */
  stopFeedSiloBatchCheck: repeatable.postForm<unknown, Factory.CheckStop>('/api/granary/measure/stop'),
  /** Pass or fail a silo. */
  isFeedSiloQualityPass: postForm<unknown, Factory.Verdict>('/api/granary/device-check/handle'),
  /** Release a tested silo from the factory store. */
  outStoreFeedSilo: repeatable.postForm<unknown, { id: Id }>('/api/granary/device-check/goOut'),
  /** Quality-test history. */
  getFeedSiloCheckRecord: reading.postForm<Page<Factory.QualityCheckHistoryRow>, Factory.PeriodQuery>(
    '/api/granary/device-check/history',
  ),
  /** Check-bind a provisioned silo. */
  doCheckBindGranary: postForm<BoundRecord, Binding>(
    '/api/granary/device-check/checkBind',
    fixed({ hotModule: 0 }),
  ),
  /** Silos under ageing test. */
  getFeedSiloAgingList: get<Page<Factory.AgingRecord>, Factory.AgingQuery>(
    '/api/granary/device-aging/listAging',
  ),
  /** Detail rows of one silo under ageing test. */
  getFeedSiloAgingListTwo: get<Page<Factory.Anomaly>, { id: Id }>('/api/granary/device-aging/listAgingTwo'),
  /** Start the ageing test of several silos. */
  startFeedSiloBatchCheck: repeatable.postForm<unknown, Factory.AgingStart>(
    '/api/granary/device-aging/batchStartAging',
  ),
  /** Stop the ageing test of a silo. */
  stopFeedSiloAging: repeatable.postForm<unknown, Factory.AgingStop>('/api/granary/device-aging/stop'),
  /** Decide the ageing test of a silo. */
  outStoreAndNotPassFeedSiloAging: repeatable.postForm<unknown, Factory.Verdict>(
    '/api/granary/device-aging/handleAging',
  ),
  /** Send a silo back to the quality test. */
  reCheckFeedSiloAging: postForm<unknown, Factory.ReCheck>('/api/granary/device-aging/handleAgingAgain'),
  /** Ageing-test history. */
  getFeedSiloAgingRecord: reading.postForm<Page<Factory.AgingHistoryRow>, Factory.PeriodQuery>(
    '/api/granary/device-aging/historyAging',
  ),
  /** Detail rows of one ageing history record. Sends `id`. */
  getFeedSiloAgingRecordTwo: get('/api/granary/device-aging/listAgingTwo'),
  /** Device record by number. */
  deviceInfoByNoFeedSilo: get<Factory.DeviceLookupRecord, ByDevice>('/api/granary/deviceInfoByNo'),
  /** Force-unbind a silo device. */
  forceUnbindFeedSilo: repeatable.postForm<unknown, Factory.ForcedUnbinding>('/api/granary/forceUnbind'),
  /** Reset the measurement state after a forced unbinding. */
  resetMeasureInfoGranary: repeatable.postForm<unknown>('/api/granary/resetMeasureInfo'),
}
