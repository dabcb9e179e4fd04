import { farmApi } from '@/network/http/farm-api'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { submitOrNotice, useAction } from '@/page-kit'
import { openPopup, showToast } from '@/runtime'
import { openOrder } from '../model/open-order'
import GrantDialog from './GrantDialog.vue'
import { lockOf } from './order-lock'

/** Asks for how long an order's lock may be switched, and grants that. The length chosen last is offered again. */
export function useLockGrant() {
  let selectAuthTime = 10
  return useAction(async (order: LogisticsFeedForm) => {
    const authTime = await openPopup(GrantDialog, { about: order.number, minutes: selectAuthTime })
    if (!authTime) return
    selectAuthTime = authTime
    const grant = () =>
      openOrder(order).send((current) => farmApi.addLockAuth({ authTime, ...lockOf(current) }))
    const deed = { what: '授权开关锁', to: order.id, name: order.number, checkIn: '开关锁记录' }
    if (await submitOrNotice(grant, '提交中', deed)) showToast('授权开关锁成功')
  })
}
