import { defaults, fixed, get, post, postForm } from '../operations'
import type { ByTower, DeviceRecord } from '../tower/towers.types'

export default {
  /**
   * Page of the farm's silos; the first page is joined with `getGranaryFeedTotal`. Sends `pageNum`,
   * `pageSize`, `granaryName` (the name defaults to empty text).
   */
  getGranaryListNew: get('/api/granary/listNew', defaults({ granaryName: '' })),
  /**
   * Stock of all silos by feed type on a day (the list pages ask for today and the day before). Sends
   * `date` ("YYYY-MM-DD").
   */
  getGranaryFeedTotal: get('/api/granary/feedTotal'),
  /**
   * Ask the platform to refresh the live values of the listed silos. Sends a list: the device kit's
   * `fullRefreshItem` of each silo.
   */
  doRefreshGranaryData: post('/api/granary/refreshGranaryData'),
  /** Page of silo information cards. Sends `pageNum`, `pageSize`, `granaryName`. */
  getGranaryInformation: get('/api/granary/information'),
  /** One silo. */
  getGranaryDetail: get<DeviceRecord & { hotModule?: number | null }, ByTower>('/api/granary/detail'),
  /** Save a silo's settings. Sends `id`, `name`, `density`, `feedType`, `feedTypeId`, `warning`. */
  doGranarySave: post('/api/granary/save'),
  /** Delete a silo. Sends `towerId`. */
  deleteGranary: postForm('/api/granary/del'),
  /** Device details of a silo. Sends `deviceNo`. */
  getGranaryDeviceDetail: get('/api/granary/device/detail'),
  /** Switch the device's heating module. */
  doGranarySaveHotModule: postForm<unknown, ByTower & { hotModule: 0 | 1 }>('/api/granary/saveHotModule'),
  /** Reboot the device. Sends `deviceNo`. */
  doGranaryReboot: postForm('/api/granary/reboot'),
  /** Make the device sound to find it. Sends `deviceNo`, `enable` = "ON". */
  doGranaryFindDeviceBySound: postForm('/api/granary/findDeviceBySound', fixed({ enable: 'ON' })),
  /** Unbind the device from the silo. Sends `towerId`. */
  doGranaryUnbind: postForm('/api/granary/unbind'),
  /** Enter the current stock by hand. Sends `towerId`, `weight`. */
  enterCurrentWeight: postForm('/api/granary/enterCurrentWeight'),
  /** Silos in display order (sort page). */
  getGranaryListSort: get('/api/granary/simpleList'),
  /** Save the display order. Sends a list: silo ids in display order. */
  doGranaryListSortSave: post('/api/granary/saveOrderNum'),
}
