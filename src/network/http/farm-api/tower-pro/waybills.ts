import { get, post } from '../operations'
import type { Page, PageAndSize, Paging } from '../types'
import type { TowerPro } from './towers.types'
import type { WaybillAssignment, WaybillInfo, WaybillLogDetail, WaybillLogEntry } from './waybills.types'

interface ByOrder {
  orderNumber: string
}

export default {
  /** Whether waybill matching is enabled for the farm. */
  towerConfig: get<boolean>('/api/tower_config/check'),
  /** The waybill of a scanned or typed number; `orderUsed` tells that it is already assigned. */
  towerWaybillInfo: get<WaybillInfo, ByOrder>('/api/tower_config/waybill_info'),
  /** Towers to which a waybill's feed can go (rows in `rows`). */
  towerProList: get<Page<Pick<TowerPro, 'id' | 'name'>>, Paging & { towerProName: string }>(
    '/api/tower_config',
  ),
  /** Assign a waybill's feed to towers. */
  saveTowerConfig: post<unknown, [WaybillAssignment]>('/api/tower_config'),
  /** Page of assigned waybills. */
  getOrderRecordList: get<Page<WaybillLogEntry> | WaybillLogEntry[], PageAndSize & ByOrder>(
    '/api/tower_config_log',
  ),
  /** Totals of the assigned waybills. */
  getOrderRecordAllNum: get<number, ByOrder>('/api/tower_config_log/total'),
  /** One assigned waybill. */
  getOrderRecordDetail: get<WaybillLogDetail, ByOrder>('/api/tower_config_log/detail'),
}
