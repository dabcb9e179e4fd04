import type { Id } from '@/common/values'
import { defaults, fixed, get, post, postForm } from '../operations'
import type { ByTower, DevicePage, DeviceRecord } from '../tower/towers.types'
import type { NamedDevice } from '../tower/workbench.types'
import type { Paging } from '../types'

export default {
  /**
   * Page of the farm's tower-pro devices. Sends `pageNum`, `pageSize`, `towerProName` (the name defaults
   * to empty text).
   */
  getTowerProListNew: get<DevicePage<DeviceRecord>, Paging & { towerProName?: string }>(
    '/api/towerPro/listNew',
    defaults({ towerProName: '' }),
  ),
  /** Feed stock of all tower-pro devices by feed type. */
  getTowerProFeedTotal: get('/api/towerPro/feedTotal'),
  /** Towers holding one feed type. Sends `feedTypeId`. */
  getFeedTotalDetail: get('/api/towerPro/feedTotal_detail'),
  /**
   * Ask the platform to refresh the live values of the listed towers. Sends a list: `id` per listed tower.
   */
  doTowerProRefreshTowerProData: post('/api/towerPro/refreshTowerProData'),
  /** Page of information cards. Sends `pageNum`, `pageSize`, `towerProName`. */
  getTowerProInformation: get('/api/towerPro/information'),
  /** One tower. */
  getTowerProDetail: get<DeviceRecord & { cover?: number | null }, ByTower>('/api/towerPro/detail'),
  /**
   * Save a tower's settings. Sends `id`, `towerProId`, `name`, `density`, `feedType`, `feedTypeId`,
   * `warning`, `houseIds`, `houses`.
   */
  doTowerProSave: post('/api/towerPro/save'),
  /** Delete a tower-pro device. Sends `towerId`. */
  deleteTower: postForm('/api/towerPro/del'),
  /** Delete a feed tower (feed-tower list cell). */
  deleteTower1: postForm<unknown, ByTower>('/api/tower/del'),
  /** Device details. Sends `deviceNo`. */
  getTowerProDeviceDetail: get('/api/towerPro/device/detail'),
  /** Device record by device number (factory tools). Sends `deviceNo`. */
  getTowerProDeviceInfoByNo: get('/api/towerPro/deviceInfoByNo'),
  /** Set whether the tower has a motorised lid. */
  doTowerProSaveCover: postForm<unknown, ByTower & { cover: 0 | 1 }>('/api/towerPro/saveCover'),
  /** Reboot the device. Sends `deviceNo`. */
  doTowerProReboot: postForm('/api/towerPro/reboot'),
  /** Make the device sound to find it. Sends `deviceNo`, `enable` = "ON". */
  doTowerProFindDeviceBySound: postForm('/api/towerPro/findDeviceBySound', fixed({ enable: 'ON' })),
  /** Unbind the device from the tower. Sends `towerId`. */
  doTowerProUnbind: postForm('/api/towerPro/unbind'),
  /** Towers that can receive feed moved from another tower. Sends `towerProName`. */
  getTransfer_towerPro_list: get('/api/towerPro/transfer_towerPro_list'),
  /** Towers in display order (sort page). */
  getTowerProSimpleList: get<NamedDevice[]>('/api/towerPro/simpleList'),
  /** Save the display order. Sends a list: tower ids in display order. */
  doTowerProSimpleListSave: post<unknown, Id[]>('/api/towerPro/saveOrderNum'),
  /** Start a stock measurement on every tower-pro device. */
  doTowerProStartAll: post('/api/towerPro/startAll'),
}
