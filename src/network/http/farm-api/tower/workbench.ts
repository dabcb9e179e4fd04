import { deleteAt, get, getAt, post, postForm, put } from '../operations'
import type { Page } from '../types'
import type {
  AfterSalesRequest,
  Car,
  Delivery,
  DensityChange,
  DeviceOverview,
  DeviceTimer,
  FaultWarning,
  FeedReport,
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
  getFeedTypes: get<Page<FeedType>>('/api/tower/feedTypes'),
  /**
   * Save a feed type; the record goes as query parameters. Sends `id`, `name`, `density` (with
   * `densityString`).
   */
  doSaveFeedType: get('/api/tower/feedType/save'),
  /** Delete a feed type. */
  doDeleteFeedType: getAt('/api/tower/feedTypeDel/'),
  /** Change history of a feed type. */
  getRecordList: getAt<Page<DensityChange>>('/api/tower/feedTypeHis/'),
  /** Counts of online, offline and unbound towers. */
  getTowerOverview: get<DeviceOverview>('/api/tower/config/view'),
  /**
   * Page of device fault warnings (rows in `list`). Sends `deviceType` ("TOWER", or "TOWER_PRO" for tower
   * pro), `pageNum`, `pageSize`, `name`, `startTime`, `endTime`.
   */
  getFaultWarningList: post<Page<FaultWarning>>('/api/deviceErrorMsg/page'),
  /** Page of measurement exceptions. Sends `pageNum`, `pageSize`, `startTime`, `endTime`, `farmName`. */
  getTowerException: get<Page<MeasurementException>>('/api/tower/config/exception'),
  /** Submit an after-sales request. Sends `deviceNo`, `type`, `remark`. */
  doSaleAfterApplication: postForm<unknown, AfterSalesRequest>('/api/sale/after/add'),
  /** The towers' timed-measurement plans (first ten). */
  getDeviceTimers: get<Page<DeviceTimer>>('/api/device_timers/tower?pageNum=1&pageSize=10'),
  /** Towers of one plan. Sends `id`. */
  getDeviceTimersTowerDetailList: get<TimedDevice[]>('/api/device_timers/relations_tower'),
  /** Tower-pro devices of one plan. Sends `id`. */
  getDeviceTimersTowerProDetailList: get<TimedDevice[]>('/api/device_timers/relations_towerPro'),
  /** One plan (its `deviceIds`). */
  getDeviceTimersTowerDetail: getAt<DeviceTimer>('/api/device_timers/tower/'),
  /** One tower-pro plan. */
  getDeviceTimersTowerProDetail: getAt<DeviceTimer>('/api/device_timers/towerPro/'),
  /** Towers that a plan can hold (rows in `rows`). Sends `page`, `size`. */
  getDeviceTimersTowerList: get<Page<NamedDevice>>('/api/tower/tower-list'),
  /** Tower-pro devices that a plan can hold. Sends `page`, `size`. */
  getDeviceTimersTowerProList: get<Page<NamedDevice>>('/api/towerPro/towerPro-list'),
  /**
   * Create a plan. Sends the plan: `timers`, `enable`, `deviceIds`; the plan list's add button sends
   * nothing.
   */
  doAddDeviceTimer: post('/api/device_timers/tower'),
  /** Save a plan. Sends the plan with its `id`. */
  doDeviceTimersEdit: put('/api/device_timers/tower'),
  /** Switch a plan on or off. Sends `id`, `enable`, `timers`. */
  doDeviceTimersTowerChangeState: put('/api/device_timers/start_tower'),
  /** Delete a plan (towers and tower pro). */
  doDeleteDeviceTimer: deleteAt('/api/device_timers/'),
  /**
   * Page of feed reports. Sends `pageNumber`, `pageSize`, `reportType`, `number`, `startTime`, `endTime`.
   */
  getFeedBaseList: get<Page<FeedReport>>('/api/feedBase/list'),
  /**
   * Submit a feed report. Sends daily report: `reportType` 0, `reportDate`, `breedingList` (per feed
   * `feedId`, `weight`); pig-sale report: `reportType` 1, `reportDate`, `fat` (`feedId`, `handTotal`,
   * `predictSellDay`, `appetite`, `weight`), `weight`.
   */
  doSubmitFeedBase: post<unknown, NewFeedReport>('/api/feedBase'),
  /** Delete a feed report. */
  doDeleteFeedBase: deleteAt('/api/feedBase/'),
  /** Page of pick-up bills. Sends `pageNumber`, `pageSize`, `number`, `startTime`, `endTime`. */
  getPickBaseList: get<Page<PickBill>>('/api/pickBase/list'),
  /** Feed reports that a pick-up bill can refer to. Sends `pageNum`, `pageSize`, `number`. */
  getPickBaseReportList: get<Page<OpenReport>>('/api/pickBase/reportList'),
  /** Save a pick-up bill. Sends `baseId`, `reportType`, `pickDate`, `details`. */
  doAddPickBase: post<unknown, NewPickBill>('/api/pickBase/'),
  /** Delete a pick-up bill. */
  doDeletePickBase: deleteAt('/api/pickBase/'),
  /**
   * Record a feed delivery into towers. Sends `carId`, `towerIds`, `poundWeightTon`, `location`,
   * `fileList`.
   */
  doAddAndSaveAddFeedAssistan: post<unknown, NewDelivery>('/api/tower/config/add-feed-new'),
  /**
   * Page of recorded deliveries (default: the last seven days). Sends `pageNum`, `pageSize`, `startTime`,
   * `endTime`.
   */
  getAddFeedAssistantHistory: get<Page<Delivery>>('/api/tower/config/add-feed-new/page'),
  /** Page of delivery vehicles. Sends `pageNum`, `pageSize`, `name`. */
  getCarPlateList: get<Page<Car>>('/api/car/page'),
  /** Add a delivery vehicle. Sends `carCode`, `driverName`, `mobile`, `idCard`. */
  doAddCarPlate: post<unknown, Omit<Car, 'id'>>('/api/car/save'),
  /** Delete a delivery vehicle. Sends `carId`. */
  doDeleteCarPlate: postForm('/api/car/del'),
  /**
   * Compute the growth ratio of the herd fed from a tower. Sends `towerId`, `amount`, `avgWeight`,
   * `beginDate`, `endDate`.
   */
  doGrowthAbility: post<GrowthRatio, GrowthInputs>('/api/tower/growthAbility'),
  /** Page of growth-ratio calculations. Sends `page`, `size`, `towerId`. */
  getGrowthAbilityHistory: postForm<Page<GrowthRecord>>('/api/tower/growthAbilityRecord'),
}
