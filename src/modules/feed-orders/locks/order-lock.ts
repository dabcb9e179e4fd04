import type { LogisticsFeedForm, OrderLock } from '@/network/http/farm-api/feed-orders.types'
import { navigateTo } from '@/runtime'

export const lockOf = ({ id, licencePlateId, lockMac }: LogisticsFeedForm): OrderLock => ({
  feedFormId: id,
  licencePlateId,
  lockMac,
})

/** The lock begins to move as soon as this page opens. An empty vehicle has no order. */
export const openLockPage = (lockMac: string | null | undefined, order?: LogisticsFeedForm) =>
  navigateTo('/feed-form/pages/feed-form/switch-lock', { lockMac, data: order })
