import type { LogisticsFeedForm, OrderLock } from '@/network/http/farm-api/feed-orders.types'
import { navigateTo } from '@/runtime'

export const lockOf = ({ id, licencePlateId, lockMac }: LogisticsFeedForm): OrderLock => ({
  feedFormId: id,
  licencePlateId,
  lockMac,
})

interface LockOpening {
  /** An empty vehicle has none. */
  order?: LogisticsFeedForm
  /** The request that was accepted stands for an authorisation. */
  isTemporary?: true
}

/** The lock begins to move as soon as this page opens. */
export const openLockPage = (lockMac: string | null | undefined, { order, isTemporary }: LockOpening = {}) =>
  navigateTo('/feed-form/pages/feed-form/switch-lock', { lockMac, data: order, isTemporary })
