import type { Id } from '@/common/values'
import { get, repeatable } from '../operations'
import type { House } from '../production/herd.types'
import type { Page, PageAndSize, Paging } from '../types'
import type {
  ByDevice,
  ByTower,
  DevicePage,
  RadarDevice,
  TowerFeedTotal,
  TowerInfoCard,
} from '../devices.types'
import type { OnOrOff, Tower, TowerSettings } from './towers.types'
import type { NamedDevice } from './workbench.types'

type TowerQuery = Paging & { towerName?: string }

export default {
  /** Page of the farm's feed towers; the first page is joined with `getFeedTotal`. */
  getTowerList: get<DevicePage<Tower>, TowerQuery>('/api/tower/listNew'),
  /** Feed stock of all towers by feed type. */
  getFeedTotal: get<TowerFeedTotal>('/api/tower/feedTotal'),
  /** Ask the platform to refresh the live values of the listed towers; the answers arrive over MQTT. */
  doRefreshTowerStatus: repeatable.post<unknown, Tower[]>('/api/tower/refreshTowerData'),
  /** Page of tower information cards. */
  getTowerInfoCardList: get<DevicePage<TowerInfoCard>, TowerQuery>('/api/tower/information'),
  /** One tower. */
  getTowerDetail: get<Tower, ByTower>('/api/tower/detail'),
  /** Save a tower's settings. */
  doEditTowerDetail: repeatable.post<unknown, TowerSettings>('/api/tower/save'),
  /** Device details of a tower. */
  getTowerDeviceDetail: get<RadarDevice, ByDevice>('/api/tower/device/detail'),
  /** Switch dust cleaning of the device. Sends `deviceNo`, `enable` ("ON" or "OFF"). */
  doTowerDeviceCleanDust: repeatable.postForm<unknown, ByDevice & { enable: OnOrOff }>(
    '/api/tower/cleanDust',
  ),
  /** Make the device sound to find it. */
  doTowerFindDeviceBySound: repeatable.postForm<unknown, ByDevice & { enable: OnOrOff }>(
    '/api/tower/findDeviceBySound',
  ),
  /** Reboot the device. */
  doTowerRestartDevice: repeatable.postForm<unknown, ByDevice>('/api/tower/reboot'),
  /** Unbind the device from the tower. */
  doTowerUnbindDevice: repeatable.postForm<unknown, ByTower>('/api/tower/unbind'),
  /**
   * Switch the tower's chat-group alert (customer-firm variant). Sends `towerId`, `enable` ("ON" or
   * "OFF").
   */
  doTowerDingAlert: repeatable.postForm<unknown, ByTower & { enable: OnOrOff }>('/api/tower/enable'),
  /** Link a tower to houses. */
  doTowerBindHouse: repeatable.postForm<unknown, ByTower & { houseIds: Id[] }>('/api/tower/associationHouse'),
  /** Houses to link. */
  getPigBuildingList: get<Page<House>, PageAndSize>('/api/house/list'),
  /** Towers in display order (sort page). */
  getTowerSimpleList: get<NamedDevice[]>('/api/tower/simpleList'),
  /** Save the display order. */
  doTowerSimpleListSave: repeatable.post<unknown, Id[]>('/api/tower/saveOrderNum'),
}
