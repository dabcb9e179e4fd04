import type { Id } from '@/common/values'
import type {
  FeedFormQuery,
  LockOperation,
  LockRecordQuery,
  LogisticsEmployee,
  LogisticsFeedForm,
  LogisticsFeedType,
  LogisticsLicencePlate,
  LogisticsLockAuthLog,
  LogisticsLockLog,
  OrderLock,
  PlaceGroup,
  PlateQuery,
  TempLockRequest,
  VehicleForm,
} from './feed-orders.types'
import { deleteAt, fixed, get, getAt, post, postPaged, repeatable } from './operations'
import type { Farm } from './organisation.types'
import type { Page, PageAndSize, Paging } from './types'

type ByName = Paging & { name: string }

export default {
  /** The logistics employee record of a user. */
  getLogisticsEmployee: getAt<LogisticsEmployee>('/api/logistics_employee/'),
  /** What the number of a new feed order begins with. */
  getPrefix: get<{ prefix?: string | null }>('/api/logistics_prefix'),
  getFeedFormList: postPaged<Page<LogisticsFeedForm>, FeedFormQuery>('/api/logistics_feed_form/listPage'),
  /** Save a feed order without submitting it. */
  saveFeedForm: post<unknown, LogisticsFeedForm>('/api/logistics_feed_form/saveForm'),
  /** Submit a feed order to its next node. */
  submitFeedForm: post<unknown, LogisticsFeedForm>('/api/logistics_feed_form/submitForm'),
  /** Send a delivered feed order back for correction, with a `driverRemark`. */
  revisionForm: post<unknown, LogisticsFeedForm>('/api/logistics_feed_form/unRevisionForm'),
  /** Withdraw a submitted feed order. */
  annulSubmit: repeatable.post<unknown, LogisticsFeedForm>('/api/logistics_feed_form/annulSubmit'),
  deleteFeedForm: deleteAt('/api/logistics_feed_form/deleteFeedForm/'),
  /** Succeeds when the order's lock may be switched now. */
  switchLockCheck: getAt<unknown>('/api/logistics_feed_form/switchLockCheck/'),
  /** Despite its name, it takes a driver's id and gives the id of the plate bound to that driver. */
  getDriverByPlateId: getAt<Id>('/api/logistics_feed_form/getDriverIdByLicencePlateId/'),
  /** The feed factory's carriers. */
  getFactoryCarrierList: get<Page<PlaceGroup>, ByName>(
    '/api/logistics_feed_form/list/feed_factory_carrier',
    fixed({ facilityType: 'CARRIER' }),
  ),
  /** The pig farms that the feed factory serves. */
  getPigFramList: get<Page<PlaceGroup>, ByName & Partial<PageAndSize> & { piggeryName?: string }>(
    '/api/logistics_pig_farm_feed_factory/list/farm',
    fixed({ type: '' }),
  ),
  getLogisticsEmployeeList: get<
    Page<LogisticsEmployee>,
    Paging & { realName: string; companyId?: Id; type: Id }
  >('/api/logistics_employee/list'),
  /** A carrier's vehicles, for its orders. */
  getLicencePlateList: get<Page<LogisticsLicencePlate>, PlateQuery>('/api/logistics_licence_plate/list'),
  /** The vehicles of the current place. */
  getCarList: get<Page<LogisticsLicencePlate>, Paging & { licencePlate: string; lockMac: string }>(
    '/api/logistics_licence_plate/list',
  ),
  addCarLicencePlate: post<unknown, VehicleForm>('/api/logistics_licence_plate'),
  editCarLicencePlate: repeatable.post<unknown, VehicleForm & { id?: Id }>(
    '/api/logistics_licence_plate/edit',
  ),
  delCarLicencePlate: deleteAt('/api/logistics_licence_plate/'),
  getFeedTypeList: get<Page<LogisticsFeedType>, ByName>('/api/logistics_feed_type'),
  /** One farm with its address and location (lock pages, lid pages). */
  getFarmDetail: getAt<Farm>('/api/farm/'),
  /** Allow an order's lock to be switched for `authTime` minutes. */
  addLockAuth: post<unknown, OrderLock & { authTime: number }>('/api/logistics_lock_auth_log/add'),
  getLockAuthLog: postPaged<Page<LogisticsLockAuthLog>, LockRecordQuery>(
    '/api/logistics_lock_auth_log/listPage',
  ),
  /** Record why a lock is about to be switched without an authorisation. */
  addTempSwitchLock: post<unknown, TempLockRequest>('/api/logistics_lock_apply_log/add'),
  addLockLog: post<unknown, LockOperation>('/api/logistics_lock_log/add'),
  getLockLog: postPaged<Page<LogisticsLockLog>, LockRecordQuery>('/api/logistics_lock_log/listPage'),
}
