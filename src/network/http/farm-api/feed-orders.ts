import { deleteAt, get, getAt, post, postPaged } from './operations'
import type { Farm } from './organisation.types'

export default {
  /** The user's logistics employee record. */
  getLogisticsEmployee: getAt('/api/logistics_employee/'),
  /** The number prefix of a new feed order. */
  getPrefix: get('/api/logistics_prefix'),
  /**
   * Page of feed orders. Sends the whole filter record in the body: `pageNum`, `pageSize`, `number`,
   * `nodeCode`, `carNum`, `driverName`, `piggeryName`, `feedFactoryName`, `carrierName`, `startTime`,
   * `endTime`.
   */
  getFeedFormList: postPaged('/api/logistics_feed_form/listPage'),
  /**
   * Save a feed order without submitting it. Sends the feed order record: `number`, `giveDate`,
   * `piggeryId`, `piggeryName`, `feedFactoryId`, `feedFactoryName`, `carrierId`, `carrierName`,
   * `licencePlateId`, `carNum`, `lockMac`, `driverId`, `driverName`, `driverRemark`,
   * `logisticsFeedFormTypeList`, `beforeFileList`, `afterFileList`, `nodeCode`, `operatorId`,
   * `operatorStr`, `remark`.
   */
  saveFeedForm: post('/api/logistics_feed_form/saveForm'),
  /** Submit a feed order to its next node. Sends the same record. */
  submitFeedForm: post('/api/logistics_feed_form/submitForm'),
  /** Send a feed order back for correction. Sends the same record, with a `driverRemark`. */
  revisionForm: post('/api/logistics_feed_form/unRevisionForm'),
  /** Withdraw a submitted feed order (after "确定要撤回吗?"). Sends the feed order record. */
  annulSubmit: post('/api/logistics_feed_form/annulSubmit'),
  /** Delete a feed order. */
  deleteFeedForm: deleteAt('/api/logistics_feed_form/deleteFeedForm/'),
  /** Whether the order's lock may be switched now (code 200 allows). */
  switchLockCheck: getAt('/api/logistics_feed_form/switchLockCheck/'),
  /** The driver bound to a licence plate. */
  getDriverByPlateId: getAt('/api/logistics_feed_form/getDriverIdByLicencePlateId/'),
  /** Feed factories or carriers for pickers. Sends `facilityType`, `name`, `pageNum`, `pageSize`. */
  getFactoryCarrierList: get('/api/logistics_feed_form/list/feed_factory_carrier'),
  /**
   * Pig farms served by the feed factory. Sends `pageNum`, `pageSize`, `name`, `type`, `piggeryName` (the
   * search text); after a search also `page` 1 and `size` 20.
   */
  getPigFramList: get('/api/logistics_pig_farm_feed_factory/list/farm'),
  /**
   * Logistics employees (drivers) for pickers. Sends `companyId`, `type`, `realName`, `pageNum`,
   * `pageSize`.
   */
  getLogisticsEmployeeList: get('/api/logistics_employee/list'),
  /**
   * Licence plates for pickers. Sends `carrierId`, `carrierCompanyId`, `licencePlate`, `pageNum`,
   * `pageSize`.
   */
  getLicencePlateList: get('/api/logistics_licence_plate/list'),
  /** The vehicle list with their locks. Sends `pageNum`, `pageSize`, `licencePlate`, `lockMac`. */
  getCarList: get('/api/logistics_licence_plate/list'),
  /** Add a vehicle with its lock. Sends `licencePlate`, `lockMac`. */
  addCarLicencePlate: post('/api/logistics_licence_plate'),
  /** Change a vehicle. Sends `id`, `licencePlate`, `lockMac`. */
  editCarLicencePlate: post('/api/logistics_licence_plate/edit'),
  /** Delete a vehicle. */
  delCarLicencePlate: deleteAt('/api/logistics_licence_plate/'),
  /** Feed types of feed orders. Sends `name`, `pageNum`, `pageSize`. */
  getFeedTypeList: get('/api/logistics_feed_type'),
  /** One farm with its address and location (lock pages, lid pages). */
  getFarmDetail: getAt<Farm>('/api/farm/'),
  /**
   * Grant a temporary lock authorisation. Sends `feedFormId`, `licencePlateId`, `lockMac`, `authTime` (10,
   * 30, 60 or 180 minutes).
   */
  addLockAuth: post('/api/logistics_lock_auth_log/add'),
  /** Page of lock authorisations. Sends `feedFormId`, `pageNum`, `pageSize` in the body. */
  getLockAuthLog: postPaged('/api/logistics_lock_auth_log/listPage'),
  /**
   * Ask for a temporary lock opening. Sends `feedFormId`, `licencePlateId`, `lockMac`, `because`,
   * `explain`, `fileList`.
   */
  addTempSwitchLock: post('/api/logistics_lock_apply_log/add'),
  /** Log one lock operation. Sends `feedFormId`, `operationResult`, `operationAddress`, `carStatus`. */
  addLockLog: post('/api/logistics_lock_log/add'),
  /** Page of lock operations. Sends `feedFormId`, `pageNum`, `pageSize` in the body. */
  getLockLog: postPaged('/api/logistics_lock_log/listPage'),
}
