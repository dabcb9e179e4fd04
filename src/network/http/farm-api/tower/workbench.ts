import type { Id } from '@/common/values'
import {
  adding,
  defaults,
  deleteAt,
  get,
  getAt,
  post,
  postForm,
  put,
  reading,
  repeatable,
} from '../operations'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type { ByTower } from '../devices.types'
import type {
  AfterSalesRequest,
  Car,
  Delivery,
  DensityChange,
  DeviceOverview,
  DeviceTimer,
  DocumentQuery,
  ExceptionQuery,
  FaultQuery,
  FaultWarning,
  FeedReport,
  FeedReportType,
  FeedType,
  GrowthInputs,
  GrowthRatio,
  GrowthRecord,
  MeasurementException,
  NamedDevice,
  NewDelivery,
  NewFeedReport,
  NewPickBill,
  OpenReport,
  PickBill,
  TimedDevice,
} from './workbench.types'

export default {
  /** The towers' feed types (rows in `rows`). Sends `pageNum`, `pageSize`, or nothing. */
  getFeedTypes: get<Page<FeedType>, Partial<Paging>>('/api/tower/feedTypes'),
  /**
   * Save a feed type; the record goes as query parameters. Sends `id`, `name`, `density` (with
   * `densityString`).
   */
  doSaveFeedType: adding.get<unknown, { id?: Id; name: string; density: Id; densityString: Id }>(
    '/api/tower/feedType/save',
  ),
  /** Delete a feed type. */
  doDeleteFeedType: repeatable.getAt<unknown>('/api/tower/feedTypeDel/'),
  /** Change history of a feed type. */
  getRecordList: getAt<Page<DensityChange>>('/api/tower/feedTypeHis/'),
  /** Counts of online, offline and unbound towers. */
  getTowerOverview: get<DeviceOverview>('/api/tower/config/view'),
  /**
   * Page of device fault warnings (rows in `list`). Sends `deviceType` ("TOWER", or "TOWER_PRO" for tower
   * pro), `pageNum`, `pageSize`, `name`, `startTime`, `endTime`.
   */
  getFaultWarningList: reading.post<Page<FaultWarning>, FaultQuery & { deviceType: 'TOWER' | 'TOWER_PRO' }>(
    '/api/deviceErrorMsg/page',
  ),
  /** Page of measurement exceptions. */
  getTowerException: get<Page<MeasurementException>, ExceptionQuery>(
    '/api/tower/config/exception',
    defaults({ farmName: '' }),
  ),
  /** Submit an after-sales request. */
  doSaleAfterApplication: postForm<unknown, AfterSalesRequest>('/api/sale/after/add'),
  /** The towers' timed-measurement plans (first ten). */
  getDeviceTimers: get<Page<DeviceTimer>>('/api/device_timers/tower?pageNum=1&pageSize=10'),
  /** Towers of one plan. */
  getDeviceTimersTowerDetailList: get<TimedDevice[], { id: Id }>('/api/device_timers/relations_tower'),
  /** Tower-pro devices of one plan. */
  getDeviceTimersTowerProDetailList: get<TimedDevice[], { id: Id }>('/api/device_timers/relations_towerPro'),
  /** One plan (its `deviceIds`). */
  getDeviceTimersTowerDetail: getAt<DeviceTimer>('/api/device_timers/tower/'),
  /** One tower-pro plan. */
  getDeviceTimersTowerProDetail: getAt<DeviceTimer>('/api/device_timers/towerPro/'),
  /** Towers that a plan can hold (rows in `rows`). */
  getDeviceTimersTowerList: get<Page<NamedDevice>, PageAndSize>('/api/tower/tower-list'),
  /** Tower-pro devices that a plan can hold. */
  getDeviceTimersTowerProList: get<Page<NamedDevice>, PageAndSize>('/api/towerPro/towerPro-list'),
  /**
   * Create a plan. Sends the plan: `timers`, `enable`, `deviceIds`; the plan list's add button sends
   * nothing.
   */
  doAddDeviceTimer: post<unknown, Omit<DeviceTimer, 'id'>>('/api/device_timers/tower'),
  /** Save a plan. Sends the plan with its `id`. */
  doDeviceTimersEdit: put<unknown, DeviceTimer>('/api/device_timers/tower'),
  /** Switch a plan on or off. */
  doDeviceTimersTowerChangeState: put<unknown, DeviceTimer>('/api/device_timers/start_tower'),
  /** Delete a plan (towers and tower pro). */
  doDeleteDeviceTimer: deleteAt('/api/device_timers/'),
  /** Page of feed reports. */
  getFeedBaseList: get<Page<FeedReport>, DocumentQuery & { reportType: FeedReportType }>(
    '/api/feedBase/list',
  ),
  /**
   * Submit a feed report. Sends daily report: `reportType` 0, `reportDate`, `breedingList` (per feed
   * `feedId`, `weight`); pig-sale report: `reportType` 1, `reportDate`, `fat` (`feedId`, `handTotal`,
   * `predictSellDay`, `appetite`, `weight`), `weight`.
   */
  doSubmitFeedBase: post<unknown, NewFeedReport>('/api/feedBase'),
  /** Delete a feed report. */
  doDeleteFeedBase: deleteAt('/api/feedBase/'),
  /** Page of pick-up bills. */
  getPickBaseList: get<Page<PickBill>, DocumentQuery>('/api/pickBase/list'),
  /** Feed reports that a pick-up bill can refer to. */
  getPickBaseReportList: get<Page<OpenReport>, Paging & { number?: string }>('/api/pickBase/reportList'),
  /** Save a pick-up bill. */
  doAddPickBase: post<unknown, NewPickBill>('/api/pickBase/'),
  /** Delete a pick-up bill. */
  doDeletePickBase: deleteAt('/api/pickBase/'),
  /** Record a feed delivery into towers. */
  doAddAndSaveAddFeedAssistan: post<unknown, NewDelivery>('/api/tower/config/add-feed-new'),
  /** Page of recorded deliveries. */
  getAddFeedAssistantHistory: get<Page<Delivery>, Paging & Period>('/api/tower/config/add-feed-new/page'),
  /** Page of delivery vehicles. */
  getCarPlateList: get<Page<Car>, Paging & { name?: string }>('/api/car/page'),
  /** Add a delivery vehicle. */
  doAddCarPlate: post<unknown, Omit<Car, 'id'>>('/api/car/save'),
  /** Delete a delivery vehicle. */
  doDeleteCarPlate: repeatable.postForm<unknown, { carId: Id }>('/api/car/del'),
  /** Compute the growth ratio of the herd fed from a tower. */
  doGrowthAbility: repeatable.post<GrowthRatio, GrowthInputs>('/api/tower/growthAbility'),
  /** Page of growth-ratio calculations. */
  getGrowthAbilityHistory: reading.postForm<Page<GrowthRecord>, PageAndSize & ByTower>(
    '/api/tower/growthAbilityRecord',
  ),
}
