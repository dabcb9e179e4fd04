import type { Id } from '@/common/values'
import type { DeviceLookupRecord } from '../factory/factory.types'
import { defaults, fixed, get, repeatable } from '../operations'
import type {
  ByDevice,
  ByTower,
  DevicePage,
  MeasureAllResult,
  RadarDevice,
  TowerFeedTotal,
  TowerInfoCard,
} from '../devices.types'
import type { NamedDevice } from '../tower/workbench.types'
import type { Paging } from '../types'
import type { TowerPro, TowerProSettings, TransferTower } from './towers.types'

export default {
  /**
   * Page of the farm's tower-pro devices. Sends `pageNum`, `pageSize`, `towerProName` (the name defaults
   * to empty text).
   */
  getTowerProListNew: get<DevicePage<TowerPro>, Paging & { towerProName?: string }>(
    '/api/towerPro/listNew',
    defaults({ towerProName: '' }),
  ),
  /** Feed stock of all tower-pro devices by feed type. */
  getTowerProFeedTotal: get<TowerFeedTotal>('/api/towerPro/feedTotal'),
  /** Towers holding one feed type. Sends `feedTypeId`. */
  getFeedTotalDetail: get('/api/towerPro/feedTotal_detail'),
  /** Ask the platform to refresh the live values of the listed towers. */
  doTowerProRefreshTowerProData: repeatable.post<unknown, { id: Id }[]>('/api/towerPro/refreshTowerProData'),
  /** Page of information cards. */
  getTowerProInformation: get<DevicePage<TowerInfoCard>, Paging & { towerProName: string }>(
    '/api/towerPro/information',
  ),
  /** One tower. */
  getTowerProDetail: get<TowerPro, ByTower>('/api/towerPro/detail'),
  /** Save a tower's settings. */
  doTowerProSave: repeatable.post<unknown, TowerProSettings>('/api/towerPro/save'),
  /** Delete a tower-pro device. */
  deleteTower: repeatable.postForm<unknown, ByTower>('/api/towerPro/del'),
  /** Delete a feed tower (feed-tower list cell). */
  deleteTower1: repeatable.postForm<unknown, ByTower>('/api/tower/del'),
  /** Device details. */
  getTowerProDeviceDetail: get<RadarDevice, ByDevice>('/api/towerPro/device/detail'),
  /** Device record by device number (factory tools). */
  getTowerProDeviceInfoByNo: get<DeviceLookupRecord, ByDevice>('/api/towerPro/deviceInfoByNo'),
  /** Set whether the tower has a motorised lid. */
  doTowerProSaveCover: repeatable.postForm<unknown, ByTower & { cover: 0 | 1 }>('/api/towerPro/saveCover'),
  /** Reboot the device. */
  doTowerProReboot: repeatable.postForm<unknown, ByDevice>('/api/towerPro/reboot'),
  /** Make the device sound to find it. */
  doTowerProFindDeviceBySound: repeatable.postForm<unknown, ByDevice>(
    '/api/towerPro/findDeviceBySound',
    fixed({ enable: 'ON' }),
  ),
  /** Unbind the device from the tower. */
  doTowerProUnbind: repeatable.postForm<unknown, ByTower>('/api/towerPro/unbind'),
  /** Towers that can receive feed moved from another tower. */
  getTransfer_towerPro_list: get<TransferTower[], { towerProName: string }>(
    '/api/towerPro/transfer_towerPro_list',
  ),
  /** Towers in display order (sort page). */
  getTowerProSimpleList: get<NamedDevice[]>('/api/towerPro/simpleList'),
  /** Save the display order. Sends a list: tower ids in display order. */
  doTowerProSimpleListSave: repeatable.post<unknown, Id[]>('/api/towerPro/saveOrderNum'),
  /** Start a stock measurement on every tower-pro device. */
  doTowerProStartAll: repeatable.post<MeasureAllResult>('/api/towerPro/startAll'),
}
