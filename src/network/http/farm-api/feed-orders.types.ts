import type { Id } from '@/common/values'
import type { Paging, Period, StoredFile } from './types'

type Text = string | null

export interface FeedFormFile extends StoredFile {
  suffix?: Text
}

/** One feed of an order. */
export interface LogisticsFeedFormType {
  id?: Id
  feedTypeId?: Id | null
  feedTypeName?: Text
  /** The quantity. */
  number?: string | number | null
  unit?: Text
}

/** A feed order. Every write sends it back whole, with whatever else the platform put in it. */
export interface LogisticsFeedForm {
  id?: Id
  number?: Text
  giveDate?: Text
  /** Only the platform sets it. */
  nodeCode?: Id | null
  feedFactoryId?: Id | null
  feedFactoryName?: Text
  feedFactoryCompanyId?: Id | null
  piggeryId?: Id | null
  piggeryName?: Text
  piggeryCompanyId?: Id | null
  carrierId?: Id | null
  carrierName?: Text
  carrierCompanyId?: Id | null
  driverId?: Id | null
  driverName?: Text
  licencePlateId?: Id | null
  carNum?: Text
  /** The platform copies it from the vehicle. */
  lockMac?: Text
  /** The feed factory's remark. */
  remark?: Text
  driverRemark?: Text
  createByName?: Text
  createTime?: Text
  logisticsFeedFormTypeList?: LogisticsFeedFormType[] | null
  beforeFileList?: FeedFormFile[] | null
  afterFileList?: FeedFormFile[] | null
}

export interface FeedFormQuery extends Paging, Period {
  nodeCode?: string
  number?: string
  feedFactoryName?: string
  carrierName?: string
  piggeryName?: string
  driverName?: string
  carNum?: string
}

/** A company with its pig farms, or with its carriers. */
export interface PlaceGroup {
  id: Id
  name?: Text
  children?: { id: Id; name?: Text }[] | null
}

export interface LogisticsEmployee {
  userId: Id
  nickName?: Text
  type?: Id | null
}

export interface LogisticsFeedType {
  id: Id
  name?: Text
  unit?: Text
}

export interface VehicleForm {
  licencePlate: string
  lockMac: Text
}

export interface LogisticsLicencePlate {
  id: Id
  licencePlate?: Text
  lockMac?: Text
  /** "空" for an empty vehicle; anything else counts as loaded. */
  carStatus?: Text
  createBy?: Id | null
}

export interface PlateQuery extends Partial<Paging> {
  carrierId?: Id | null
  carrierCompanyId?: Id | null
  licencePlate?: string
}

/** The lock of an order's vehicle. */
export interface OrderLock extends Pick<LogisticsFeedForm, 'licencePlateId' | 'lockMac'> {
  feedFormId?: Id
}

export interface TempLockRequest extends OrderLock {
  /** The reason's text. */
  because: string
  explain: string
  /** The lock's photo, then that of its surroundings. */
  fileList: FeedFormFile[]
}

/** One result of working a lock. It carries the fields of the order, if there is one. */
export interface LockOperation extends Omit<LogisticsFeedForm, 'id' | 'createTime'> {
  feedFormId?: Id
  operationResult: string
  operationAddress: string
  carStatus: '空车' | '重车'
}

interface LockRecord extends OrderLock {
  licencePlateName?: Text
  createByName?: Text
  createTime?: Text
}

export interface LogisticsLockAuthLog extends LockRecord {
  /** In minutes. */
  authTime?: number | null
}

export interface LogisticsLockLog extends LockRecord {
  operationResult?: Text
  operationAddress?: Text
  carStatus?: Text
}

export interface LockRecordQuery extends Paging {
  feedFormId: Id
}
