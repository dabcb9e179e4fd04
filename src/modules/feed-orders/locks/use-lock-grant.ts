import { farmApi } from '@/network/http/farm-api'
import type { LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { useAction } from '@/page-kit'
import { openPopup, showNotice, showToast, withWaiting } from '@/runtime'
import GrantDialog from './GrantDialog.vue'
import { lockOf } from './order-lock'

/** Asks for how long an order's lock may be switched, and grants that. The length chosen last is offered again. */
export function useLockGrant() {
  let selectAuthTime = 10
  return useAction(async (order: LogisticsFeedForm) => {
    const authTime = await openPopup(GrantDialog, { minutes: selectAuthTime })
    if (!authTime) return
    selectAuthTime = authTime
    const { isOk, msg } = await withWaiting('提交中', farmApi.addLockAuth({ authTime, ...lockOf(order) }))
    if (isOk) showToast('授权开关锁成功')
    else await showNotice('提示', msg)
  })
}
