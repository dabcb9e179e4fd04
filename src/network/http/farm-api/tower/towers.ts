import { get, post, postForm } from '../operations'
import type { House } from '../production/herd.types'
import type { Page, Paging } from '../types'
import type {
  DevicePage,
  RadarDevice,
  Tower,
  TowerFeedTotal,
  TowerInfoCard,
  TowerSettings,
} from './towers.types'

type TowerQuery = Paging & { towerName?: string }

export default {
  /**
   * Page of the farm's feed towers; the first page is joined with `getFeedTotal`. Sends `pageNum`,
   * `pageSize`, `towerName`.
   */
  getTowerList: get<DevicePage<Tower>, TowerQuery>('/api/tower/listNew'),
  /** Feed stock of all towers by feed type. */
  getFeedTotal: get<TowerFeedTotal>('/api/tower/feedTotal'),
  /**
   * Ask the platform to refresh the live values of the listed towers (answers arrive over MQTT). Sends a
   * list: per tower `id`, `name`, `deviceNo`, `tab` = "Normal", `change`, `click`, `cover`, `dataStatus`,
   * `density`, `feedType`, `init`, `initVolume`, `initVolumeLong`, `isSelect`, `lowFeedWarning`,
   * `residualPercentage`, `residualVolume`, `residualVolumeLong`, `residualWeight`, `todayAdd`,
   * `todayUse`, `warning`.
   */
  doRefreshTowerStatus: post('/api/tower/refreshTowerData'),
  /** Page of tower information cards. Sends `pageNum`, `pageSize`, `towerName`. */
  getTowerInfoCardList: get<DevicePage<TowerInfoCard>, TowerQuery>('/api/tower/information'),
  /** One tower. Sends `towerId`. */
  getTowerDetail: get<Tower>('/api/tower/detail'),
  /**
   * Save a tower's settings. Sends `id`, `name`, `capacity`, `dataStatus`, `density`, `feedType`,
   * `feedTypeId`, `houseIds`, `warning`.
   */
  doEditTowerDetail: post<unknown, TowerSettings>('/api/tower/save'),
  /** Device details of a tower. Sends `deviceNo`. */
  getTowerDeviceDetail: get<RadarDevice>('/api/tower/device/detail'),
  /** Switch dust cleaning of the device. Sends `deviceNo`, `enable` ("ON" or "OFF"). */
  doTowerDeviceCleanDust: postForm('/api/tower/cleanDust'),
  /** Make the device sound to find it. Sends `deviceNo`, `enable`. */
  doTowerFindDeviceBySound: postForm('/api/tower/findDeviceBySound'),
  /** Reboot the device. Sends `deviceNo`. */
  doTowerRestartDevice: postForm('/api/tower/reboot'),
  /** Unbind the device from the tower. Sends `towerId`. */
  doTowerUnbindDevice: postForm('/api/tower/unbind'),
  /**
   * Switch the tower's chat-group alert (customer-firm variant). Sends `towerId`, `enable` ("ON" or
   * "OFF").
   */
  doTowerDingAlert: postForm('/api/tower/enable'),
  /** Link a tower to houses. Sends `towerId`, `houseIds`. */
  doTowerBindHouse: postForm('/api/tower/associationHouse'),
  /** Houses to link. Sends `page`, `size`. */
  getPigBuildingList: get<Page<House>>('/api/house/list'),
  /** Towers in display order (sort page). */
  getTowerSimpleList: get('/api/tower/simpleList'),
  /** Save the display order. Sends a list: tower ids in display order. */
  doTowerSimpleListSave: post('/api/tower/saveOrderNum'),
}
