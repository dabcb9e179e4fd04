import type { Id } from '@/common/values'
import {
  adding,
  deleteAt,
  fixed,
  get,
  getAt,
  omitEmpty,
  post,
  postForm,
  put,
  reading,
  repeatable,
} from '../operations'
import type { ReportQuery } from '../devices.types'
import type {
  AfterSalesRequest,
  DensityChange,
  DeviceOverview,
  DeviceTimer,
  FaultQuery,
  FaultWarning,
  FeedType,
  MeasurementException,
  NamedDevice,
  TimedDevice,
} from '../tower/workbench.types'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type { Flow, SiloLogInterval, SiloReportRow } from './silos.types'

type SiloPeriod = { granaryId: Id } & (Pick<ReportQuery, 'time' | 'type'> | Period)

export default {
  /** Measurement rows of a silo by day, month or period. */
  getGranaryReportByTimeList: reading.postForm<Page<SiloReportRow>, ReportQuery & Paging & { way: string }>(
    '/api/granary/reportByTimeList',
  ),
  /** Feed added and used in a period. */
  getGranaryAddAndUseStatistics: get<Flow, SiloPeriod>('/api/granary/addAndUseStatistics'),
  /** Measurement times around a date, for choosing a custom period. One of the two times stays empty. */
  getGranaryReportTimeList: get<SiloLogInterval[], { granaryId: Id } & Required<Period>>(
    '/api/granary/reportTimeList',
  ),
  /** The silos' feed types. */
  getGranaryFeedTypes: get<Page<FeedType>, Paging>('/api/granary/feedTypes'),
  /** Save a feed type; the record goes as query parameters, its density in kg/m³. */
  doGranaryFeedTypeSave: adding.get<unknown, { id?: Id; name: string; density: number }>(
    '/api/granary/feedType/save',
  ),
  /** Delete a feed type. */
  doGranaryFeedTypeDel: repeatable.getAt<unknown>('/api/granary/feedTypeDel/'),
  /** Change history of a feed type. */
  getGranaryFeedTypeHistory: getAt<Page<DensityChange>>('/api/granary/feedTypeHis/'),
  /** Overview of all silos. */
  getGranaryConfigView: get<DeviceOverview>('/api/granary/config/view'),
  /** Page of measurement exceptions. */
  getGranaryConfigException: get<Page<MeasurementException>, Paging & Period>(
    '/api/granary/config/exception',
    omitEmpty('startTime', 'endTime'),
  ),
  /** Page of silo alarms. */
  getDeviceErrorMsgPage: reading.post<Page<FaultWarning>, FaultQuery>(
    '/api/deviceErrorMsg/page',
    fixed({ deviceType: 'GRANARY' }),
  ),
  /** Submit an after-sales request. */
  doGranarySaleAfterAdd: postForm<unknown, AfterSalesRequest>('/api/granary/sale/after/add'),
  /** The silos' timed-measurement plans. */
  getDeviceTimersGranary: get<Page<DeviceTimer>>(
    '/api/device_timers/granary',
    fixed({ pageNum: 1, pageSize: 10 }),
  ),
  /** One plan. */
  getDeviceTimersDetail: getAt<DeviceTimer>('/api/device_timers/granary/'),
  /** Silos of one plan. */
  getDeviceTimersGranaryDetailList: get<TimedDevice[], { id: Id }>('/api/device_timers/relations_granary'),
  /** Silos that a plan can hold. */
  getDeviceTimersGranaryList: get<Page<NamedDevice>, PageAndSize>('/api/granary/granary-list'),
  /** Create a plan. */
  postDeviceTimersGranary: post<unknown, Omit<DeviceTimer, 'id'>>('/api/device_timers/granary'),
  /** Save a plan. */
  putDeviceTimersGranary: put<unknown, DeviceTimer>('/api/device_timers/granary'),
  /** Switch a plan on or off. */
  doDeviceTimersGranaryChangeStatus: put<unknown, DeviceTimer>('/api/device_timers/start_granary'),
  /** Delete a plan. */
  deleteDeviceTimers: deleteAt('/api/device_timers/'),
}
