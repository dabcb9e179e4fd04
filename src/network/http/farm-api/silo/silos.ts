import type { Id } from '@/common/values'
import { defaults, fixed, get, repeatable } from '../operations'
import type { ByDevice, ByTower, DevicePage, RadarDevice } from '../devices.types'
import type { NamedDevice } from '../tower/workbench.types'
import type { Paging } from '../types'
import type { Silo, SiloFeedTotals, SiloInfoCard, SiloSettings } from './silos.types'

type SiloQuery = Paging & { granaryName?: string }

export default {
  /** Page of the farm's silos; the first page is joined with `getGranaryFeedTotal`. */
  getGranaryListNew: get<DevicePage<Silo>, SiloQuery>('/api/granary/listNew', defaults({ granaryName: '' })),
  /** Stock of all silos by feed type on a day (the list pages ask for today and the day before). */
  getGranaryFeedTotal: get<SiloFeedTotals, { date: string }>('/api/granary/feedTotal'),
  /** Ask the platform to refresh the live values of the listed silos. */
  doRefreshGranaryData: repeatable.post<unknown, Silo[]>('/api/granary/refreshGranaryData'),
  /** Page of silo information cards. */
  getGranaryInformation: get<DevicePage<SiloInfoCard>, SiloQuery>('/api/granary/information'),
  /** One silo. */
  getGranaryDetail: get<Silo, ByTower>('/api/granary/detail'),
  /** Save a silo's settings. */
  doGranarySave: repeatable.post<unknown, SiloSettings>('/api/granary/save'),
  /** Delete a silo. */
  deleteGranary: repeatable.postForm<unknown, ByTower>('/api/granary/del'),
  /** Device details of a silo. */
  getGranaryDeviceDetail: get<RadarDevice, ByDevice>('/api/granary/device/detail'),
  /** Switch the device's heating module. */
  doGranarySaveHotModule: repeatable.postForm<unknown, ByTower & { hotModule: 0 | 1 }>(
    '/api/granary/saveHotModule',
  ),
  /** Reboot the device. */
  doGranaryReboot: repeatable.postForm<unknown, ByDevice>('/api/granary/reboot'),
  /** Make the device sound to find it. */
  doGranaryFindDeviceBySound: repeatable.postForm<unknown, ByDevice>(
    '/api/granary/findDeviceBySound',
    fixed({ enable: 'ON' }),
  ),
  /** Unbind the device from the silo. */
  doGranaryUnbind: repeatable.postForm<unknown, ByTower>('/api/granary/unbind'),
  /** Enter the current stock by hand. */
  enterCurrentWeight: repeatable.postForm<unknown, ByTower & { weight: string }>(
    '/api/granary/enterCurrentWeight',
  ),
  /** Silos in display order (sort page). */
  getGranaryListSort: get<NamedDevice[]>('/api/granary/simpleList'),
  /** Save the display order. */
  doGranaryListSortSave: repeatable.post<unknown, Id[]>('/api/granary/saveOrderNum'),
}
