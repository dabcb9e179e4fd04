import { fixed, get, post, postForm } from '../operations'
import type { Binding, BoundRecord } from '../tower/provisioning'

export default {
  /** Tower-pro devices under quality testing. Sends `pageNum`, `pageSize`, `startTime`, `endTime`. */
  getTowerProQualityList: get('/api/towerPro/device-check/list'),
  /** Start the quality test of several devices. Sends a list: ids of the chosen devices. */
  startTowerProBatchCheck: post('/api/towerPro/device-check/batchStart'),
  /** Pass or fail a device. Sends `id`, `pass`, `remark`. */
  notPassTowerPro: postForm('/api/towerPro/device-check/handle'),
  /** Release a tested device from the factory store. Sends `id`. */
  outStoreTowerProAging: postForm('/api/towerPro/device-check/goOut'),
  /** Quality-test history. Sends `pageNum`, `pageSize`, `startTime`, `endTime`. */
  getTowerProCheckRecord: postForm('/api/towerPro/device-check/history'),
  /** Check-bind a provisioned tower-pro device. */
  doCheckBindTowerPro: postForm<BoundRecord, Binding>(
    '/api/towerPro/device-check/checkBind',
    fixed({ cover: '1' }),
  ),
  /** Devices under ageing test. Sends `pageNum`, `pageSize`, `pass`, `startTime`, `endTime`. */
  getProAgingList: get('/api/towerPro/device-aging/listAging'),
  /** Start the ageing test of several devices. Sends `ids`, `duration`. */
  startTowerProAging: postForm('/api/towerPro/device-aging/batchStartAging'),
  /** Stop the ageing test of a device. Sends `agingId`, `deviceNo`, `taskNo`. */
  stopTowerProAging: postForm('/api/towerPro/device-aging/stop'),
  /** Decide the ageing test of a device. Sends `id`, `pass`, `remark`. */
  outStoreAndNotPassTowerProAging: postForm('/api/towerPro/device-aging/handleAging'),
  /** Test a device's ageing again. Sends `id`, `remark`. */
  reCheckTowerProAging: postForm('/api/towerPro/device-aging/handleAgingAgain'),
  /** Ageing-test history. Sends `pageNum`, `pageSize`, `pass`, `startTime`, `endTime`. */
  getProAgingRecord: postForm('/api/towerPro/device-aging/historyAging'),
  /** Detail rows of one record. Sends `id`. */
  getProAgingRecordTwo: get('/api/towerPro/device-aging/historyAgingTwo'),
  /** Device record by number (radar parameters). Sends `deviceNo`. */
  deviceInfoByNoPro: get('/api/towerPro/deviceInfoByNo'),
  /** Radar parameters of a device. Sends `deviceNo`. */
  getTowerProRadarParam: get('/api/towerPro/getRdParam'),
  /** Set the radar parameters. Sends `deviceNo`, `param`. */
  setTowerProRadarParam: postForm('/api/towerPro/setRdParam'),
  /** Force-unbind a tower-pro device. Sends `deviceNo`, `isReset`. */
  forceUnbindTowerPro: postForm('/api/towerPro/forceUnbind'),
}
