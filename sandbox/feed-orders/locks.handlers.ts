/*
 * Keeps the records of who may work an order's lock and of what was done with it. An authoriser
 * adds a grant, the switch check looks for one that has not run out, and operations are logged
 * separately. Both lists have the newest record first.
 */
import { sameId } from '@/common/values'
import type {
  LockOperation,
  LockRecordQuery,
  OrderLock,
  TempLockRequest,
} from '@/network/http/farm-api/feed-orders.types'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, minutesAgo, now, pageOfRows } from '../core/helpers'
import { JOB, JOBS, vehicles } from './fleet'
import { lockGrants, lockLogs, orders } from './orders'

/**
 * The body is spread first, so that the names and time set here replace any that were sent.
 */
const stamped = <Sent extends OrderLock>({ world, account, body }: Call<Sent>) => ({
  ...body,
  licencePlateName: vehicles(world).find(({ lockMac }) => lockMac === body.lockMac)?.licencePlate,
  createByName: account.realName,
  createTime: now(),
})

const ofOrder = <Row extends OrderLock>(rows: Row[], orderId: unknown) =>
  rows.filter(({ feedFormId }) => sameId(feedFormId, orderId))

export default defineHandlers(({ farm }) => {
  farm.post<OrderLock & { authTime: number }>('/api/logistics_lock_auth_log/add', (call) => {
    if (JOBS[call.account.id] !== JOB.authoriser) refuse('没有授权权限')
    lockGrants(call.world).unshift(stamped(call))
  })

  farm.get('/api/logistics_feed_form/switchLockCheck/:id', ({ world, account, params }) => {
    // A grant lasts `authTime` minutes: at 10:00, one for 30 minutes counts if made at 09:30 or
    // later. Both times have the same format and are compared as text.
    const isGranted = ofOrder(lockGrants(world), params.id).some(
      ({ createTime, authTime }) => String(createTime) >= minutesAgo(Number(authTime)),
    )
    if (!isGranted && JOBS[account.id] !== JOB.authoriser) refuse('未获得开关锁授权，请联系授权人')
  })

  farm.post<TempLockRequest>('/api/logistics_lock_apply_log/add', ({ world, body }) => {
    byId(orders(world), body.feedFormId, '料单不存在')
    // The request is checked but not stored, so it gives no grant.
    if (body.fileList.length < 2) refuse('请提供车锁和环境照片')
  })

  farm.post<LockOperation>(
    '/api/logistics_lock_log/add',
    (call) => void lockLogs(call.world).unshift(stamped(call)),
  )

  farm.post<LockRecordQuery>('/api/logistics_lock_auth_log/listPage', ({ world, body, query }) =>
    pageOfRows(ofOrder(lockGrants(world), body.feedFormId), query),
  )
  farm.post<LockRecordQuery>('/api/logistics_lock_log/listPage', ({ world, body, query }) =>
    pageOfRows(ofOrder(lockLogs(world), body.feedFormId), query),
  )
})
