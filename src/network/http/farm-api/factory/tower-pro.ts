import type { Id } from '@/common/values'
import { fixed, get, postForm, reading, repeatable } from '../operations'
import type { Binding, BoundRecord } from '../tower/provisioning'
import type { ByDevice } from '../devices.types'
import type { Page } from '../types'
import type * as Factory from './factory.types'

export default {
  /** Tower-pro devices under quality testing. */
  getTowerProQualityList: get<Factory.QualityCheckRecord[], Factory.PeriodQuery>(
    '/api/towerPro/device-check/list',
  ),
  /** Start the quality test of several devices, by the ids of their check records. */
  startTowerProBatchCheck: repeatable.post<unknown, Id[]>('/api/towerPro/device-check/batchStart'),
  /** Pass or fail a device. */
  notPassTowerPro: postForm<unknown, Factory.Verdict>('/api/towerPro/device-check/handle'),
  /** Release a tested device from the factory store. */
  outStoreTowerProAging: repeatable.postForm<unknown, { id: Id }>('/api/towerPro/device-check/goOut'),
  /** Quality-test history. */
  getTowerProCheckRecord: reading.postForm<Page<Factory.QualityCheckHistoryRow>, Factory.PeriodQuery>(
    '/api/towerPro/device-check/history',
  ),
  /** Check-bind a provisioned tower-pro device. */
  doCheckBindTowerPro: postForm<BoundRecord, Binding>(
    '/api/towerPro/device-check/checkBind',
    fixed({ cover: '1' }),
  ),
  /** Devices under ageing test. */
  getProAgingList: get<Page<Factory.AgingRecord>, Factory.AgingQuery>('/api/towerPro/device-aging/listAging'),
  /** Start the ageing test of several devices. */
  startTowerProAging: repeatable.postForm<unknown, Factory.AgingStart>(
    '/api/towerPro/device-aging/batchStartAging',
  ),
  /** Stop the ageing test of a device. */
  stopTowerProAging: repeatable.postForm<unknown, Factory.AgingStop>('/api/towerPro/device-aging/stop'),
  /** Decide the ageing test of a device. */
  outStoreAndNotPassTowerProAging: repeatable.postForm<unknown, Factory.Verdict>(
    '/api/towerPro/device-aging/handleAging',
  ),
  /** Send a device back to the quality test. */
  reCheckTowerProAging: postForm<unknown, Factory.ReCheck>('/api/towerPro/device-aging/handleAgingAgain'),
  /** Ageing-test history. */
  getProAgingRecord: reading.postForm<Page<Factory.AgingHistoryRow>, Factory.PeriodQuery>(
    '/api/towerPro/device-aging/historyAging',
  ),
  /** Detail rows of one record. */
  getProAgingRecordTwo: get<Page<Factory.Anomaly>, { id: Id }>('/api/towerPro/device-aging/historyAgingTwo'),
  /** Device record by number (forced unbinding). */
  deviceInfoByNoPro: get<Factory.DeviceLookupRecord, ByDevice>('/api/towerPro/deviceInfoByNo'),
  /** Radar parameters of a device. */
  getTowerProRadarParam: get<Id, ByDevice>('/api/towerPro/getRdParam'),
  /** Set the radar parameters. */
  setTowerProRadarParam: repeatable.postForm<unknown, ByDevice & { param: string }>(
    '/api/towerPro/setRdParam',
  ),
  /** Force-unbind a tower-pro device. */
  forceUnbindTowerPro: repeatable.postForm<unknown, Factory.ForcedUnbinding>('/api/towerPro/forceUnbind'),
}
