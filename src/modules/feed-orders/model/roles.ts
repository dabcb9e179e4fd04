// Who may do what. The list, the detail page and the vehicles all ask here.
import { sameId, type Id } from '@/common/values'
import type { LogisticsFeedForm, LogisticsLicencePlate } from '@/network/http/farm-api/feed-orders.types'
import { AFTER_DEPARTURE, BEFORE_DEPARTURE, IN_CORRECTION, isAt, OrderNode } from './nodes'

export const Facility = { PigFarm: 'PIG_FARM', FeedFactory: 'FEED_FACTORY', Carrier: 'CARRIER' } as const
export const UserType = { Driver: 1, Viewer: 2, Clerk: 3, Authoriser: 4 } as const

/** The kind of the current place, and the user's job there. Either is empty until it has been read. */
export interface Role {
  facility: string
  type: Id
  isCompanyAdmin?: boolean
  userId?: Id | null
}

const { PigFarm, FeedFactory, Carrier } = Facility
const { Driver, Viewer, Clerk, Authoriser } = UserType
const {
  Drafted,
  Submitted,
  SavedBeforeDeparture,
  OnTheWay,
  SavedAfterDelivery,
  Returned,
  CorrectionSaved,
  Closed,
} = OrderNode

/** While the kind of place is unknown, nobody is anything yet. */
const isA = ({ facility, type }: Role, ...types: number[]) =>
  !!facility && types.some((wanted) => sameId(wanted, type))
export const isFactoryClerk = (role: Role) => role.facility === FeedFactory && isA(role, Clerk)
export const isCarrierDriver = (role: Role) => role.facility === Carrier && isA(role, Driver)
const isFarmClerk = (role: Role) => role.facility === PigFarm && isA(role, Clerk)
const grantsLocks = (role: Role) =>
  (role.facility === Carrier || role.facility === PigFarm) && isA(role, Authoriser)

/** The nodes that the list can be filtered by. Only those who write drafts are offered them. */
export function filterNodes(role: Role): OrderNode[] {
  const onlyWatches =
    role.facility === PigFarm ||
    (role.facility === FeedFactory && (isA(role, Authoriser) || role.isCompanyAdmin)) ||
    (role.facility === Carrier && isA(role, Viewer, Authoriser))
  if (onlyWatches) return [Submitted, OnTheWay, Returned, Closed]
  return role.facility === Carrier
    ? [Submitted, SavedBeforeDeparture, OnTheWay, SavedAfterDelivery, Returned, Closed]
    : [Drafted, Submitted, OnTheWay, Returned, CorrectionSaved, Closed]
}

export type OrderAction = '撤回' | '授权开关锁' | '编辑' | '查看' | '审核' | '删除'

/** What an order's card offers, in the order of its buttons. */
export function orderActions(role: Role, order: LogisticsFeedForm): OrderAction[] {
  const isClerksDraft = isA(role, Clerk) && isAt(order, Drafted)
  const isWithDriver = isAt(order, ...BEFORE_DEPARTURE, ...AFTER_DEPARTURE)
  const isInCorrection = isAt(order, ...IN_CORRECTION)
  const offers: [OrderAction, boolean][] = [
    [
      '撤回',
      isFactoryClerk(role)
        ? isAt(order, Submitted)
        : isCarrierDriver(role) && isAt(order, OnTheWay, Returned),
    ],
    ['授权开关锁', grantsLocks(role) && !!order.lockMac && (isWithDriver || isInCorrection)],
    ['编辑', isClerksDraft || (isA(role, Driver) && isWithDriver)],
    ['查看', true],
    ['审核', isFactoryClerk(role) && isInCorrection],
    ['删除', isClerksDraft],
  ]
  return offers.flatMap(([action, isOffered]) => (isOffered ? action : []))
}

/** The two ways from an order to its lock: under an authorisation, or by a temporary request. */
export function lockAccess(role: Role, order: LogisticsFeedForm) {
  const isLocked = !!order.lockMac && !isAt(order, Closed)
  const isOnTheSpot = isCarrierDriver(role) || isFarmClerk(role)
  return { direct: isLocked && (isOnTheSpot || grantsLocks(role)), temporary: isLocked && isOnTheSpot }
}

export function showsDriverRemark(role: Role, order: LogisticsFeedForm): boolean {
  return !isAt(order, Drafted, Submitted) && !(isA(role, Driver) && order.driverRemark === '--')
}

type Vehicle = Partial<LogisticsLicencePlate>

export const hasLock = ({ lockMac }: Vehicle) => !!lockMac && lockMac !== '--'
/** Only an empty vehicle's lock is opened without an order. */
export const isEmptyVehicle = ({ carStatus }: Vehicle) => carStatus === '空'
export const switchLockShow = (role: Role, vehicle: Vehicle) =>
  hasLock(vehicle) && isA(role, Driver, Authoriser)
export const mayChangeLock = (role: Role, { createBy }: Vehicle) =>
  sameId(createBy, role.userId) || isA(role, Authoriser)
export const maySaveVehicle = (role: Role, { createBy }: Vehicle) =>
  sameId(createBy, role.userId) || (role.facility === Carrier && isA(role, Authoriser))
