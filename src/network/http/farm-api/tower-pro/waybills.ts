import { get, post } from '../operations'

export default {
  /** Whether waybill matching is enabled for the farm. */
  towerConfig: get('/api/tower_config/check'),
  /**
   * The waybill of a scanned or typed number; `orderUsed` tells that it is already assigned. Sends
   * `orderNumber`.
   */
  towerWaybillInfo: get('/api/tower_config/waybill_info'),
  /**
   * Towers to which a waybill's feed can go (rows in `rows`). Sends `pageNum`, `pageSize`, `towerProName`.
   */
  towerProList: get('/api/tower_config'),
  /**
   * Assign a waybill's feed to towers. Sends a list of one record: the waybill with `orderNumber`,
   * `feedType`, `feedTypeId`, `ids` (chosen towers), `lastUpdateTime`, `weighingTime`.
   */
  saveTowerConfig: post('/api/tower_config'),
  /** Page of assigned waybills. Sends `page`, `size`, `orderNumber`. */
  getOrderRecordList: get('/api/tower_config_log'),
  /** Totals of the assigned waybills. Sends `orderNumber`. */
  getOrderRecordAllNum: get('/api/tower_config_log/total'),
  /** One assigned waybill. Sends `orderNumber`. */
  getOrderRecordDetail: get('/api/tower_config_log/detail'),
}
