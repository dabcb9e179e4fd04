import { deleteAt, fixed, get, getAt, omitEmpty, post, postForm, put } from '../operations'

export default {
  /**
   * Measurement rows of a silo by day, month or period. Sends `towerId`, `type`, `way`, `time`, `endTime`,
   * `pageNum`, `pageSize`.
   */
  getGranaryReportByTimeList: postForm('/api/granary/reportByTimeList'),
  /**
   * Feed added and used in a period. Sends `granaryId`, `time`, `type`, or `granaryId`, `startTime`,
   * `endTime`.
   */
  getGranaryAddAndUseStatistics: get('/api/granary/addAndUseStatistics'),
  /**
   * Measurement times around a date, for choosing a custom period. Sends `granaryId`, `startTime`,
   * `endTime` (one of the two empty).
   */
  getGranaryReportTimeList: get('/api/granary/reportTimeList'),
  /** The silos' feed types. Sends `pageNum`, `pageSize`. */
  getGranaryFeedTypes: get('/api/granary/feedTypes'),
  /**
   * Save a feed type; the record goes as query parameters. Sends the feed type form (`name`, `density`),
   * with `id` when editing.
   */
  doGranaryFeedTypeSave: get('/api/granary/feedType/save'),
  /** Delete a feed type. */
  doGranaryFeedTypeDel: getAt('/api/granary/feedTypeDel/'),
  /** Change history of a feed type. */
  getGranaryFeedTypeHistory: getAt('/api/granary/feedTypeHis/'),
  /** Overview of all silos. */
  getGranaryConfigView: get('/api/granary/config/view'),
  /**
   * Page of measurement exceptions. Sends `pageNum`, `pageSize`, then `startTime` and `endTime` only when
   * given.
   */
  getGranaryConfigException: get('/api/granary/config/exception', omitEmpty('startTime', 'endTime')),
  /** Page of silo alarms. Sends `deviceType` = "GRANARY", `pageNum`, `pageSize`. */
  getDeviceErrorMsgPage: post('/api/deviceErrorMsg/page', fixed({ deviceType: 'GRANARY' })),
  /** Submit an after-sales request. Sends `deviceNo`, `type`, `remark`. */
  doGranarySaleAfterAdd: postForm('/api/granary/sale/after/add'),
  /** The silos' timed-measurement plans. Sends `pageNum` = 1, `pageSize` = 10. */
  getDeviceTimersGranary: get('/api/device_timers/granary', fixed({ pageNum: 1, pageSize: 10 })),
  /** One plan. */
  getDeviceTimersDetail: getAt('/api/device_timers/granary/'),
  /** Silos of one plan. Sends `id`. */
  getDeviceTimersGranaryDetailList: get('/api/device_timers/relations_granary'),
  /** Silos that a plan can hold. Sends `page`, `size`. */
  getDeviceTimersGranaryList: get('/api/granary/granary-list'),
  /** Create a plan. Sends `timers`, `enable`, `deviceIds`. */
  postDeviceTimersGranary: post('/api/device_timers/granary'),
  /** Save a plan. Sends `id`, `timers`, `enable`, `deviceIds`. */
  putDeviceTimersGranary: put('/api/device_timers/granary'),
  /** Switch a plan on or off. Sends `id`, `enable`, `timers`. */
  doDeviceTimersGranaryChangeStatus: put('/api/device_timers/start_granary'),
  /** Delete a plan. */
  deleteDeviceTimers: deleteAt('/api/device_timers/'),
}
