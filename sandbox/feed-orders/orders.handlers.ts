/*
 * Lists, moves and deletes feed orders, and draws the pictures of their trucks. An order's
 * `nodeCode` is its place in the workflow: each write looks up the next node in `MOVES`, and a
 * missing entry means that the write is not allowed there. The list shows a caller only what
 * `maySee` lets through. Orders live in one array per world, and a write changes the order in
 * place once every check has passed.
 */
import { sameId } from '@/common/values'
import type { FeedFormQuery, LogisticsFeedForm } from '@/network/http/farm-api/feed-orders.types'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, is, isBetween, now, pageOfRows, removeById, svg } from '../core/helpers'
import { JOB, JOBS, vehicles } from './fleet'
import { orders, type Order } from './orders'

/** For each write, the node that an order goes to from the node that it is at. A new order is at 10. */
const MOVES: Record<string, Record<string, string | undefined>> = {
  saveForm: { 10: '10', 20: '30', 30: '30', 40: '50', 50: '50', 60: '70', 70: '70' },
  submitForm: { 10: '20', 20: '40', 30: '40', 40: '80', 50: '80', 60: '80', 70: '80' },
  unRevisionForm: { 40: '60', 50: '60' },
  annulSubmit: { 20: '10', 40: '30', 60: '50' },
}

/**
 * Each key names both a field of the order and the search field in the body that filters it.
 */
const SEARCHED = ['number', 'feedFactoryName', 'carrierName', 'piggeryName', 'driverName', 'carNum'] as const

/** Only the factory sees its drafts, and a driver sees only his own orders. */
function maySee({ account, farmId }: Pick<Call, 'account' | 'farmId'>, order: Order): boolean {
  if (sameId(order.feedFactoryId, farmId)) return true
  if (order.nodeCode === '10') return false
  // Tested before the carrier, since a driver would otherwise see every order of the fleet he
  // works under.
  if (JOBS[account.id] === JOB.driver) return sameId(order.driverId, account.id)
  return sameId(order.carrierId, farmId) || sameId(order.piggeryId, farmId)
}

const truckPhoto = (
  hasArrived: boolean,
) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" width="400" height="400">
  <path fill="${hasArrived ? '#fde9d2' : '#dcecf8'}" d="M0 0h200v200H0z"/>
  <path fill="#c3c9d1" d="${hasArrived ? 'M136 40l20-16 20 16v50l-20 24-20-24z' : 'M14 44h40v106H14zM54 70h70v80H54z'}"/>
  <path fill="#8d949e" d="M0 150h200v50H0z"/>
  <rect x="20" y="92" width="112" height="48" rx="20" fill="#fff"/>
  <path fill="#e59b00" d="M20 112h112v8H20z"/>
  <path fill="#2a82e4" d="M136 104h26l18 22v24H20v-10h116z"/>
  <path fill="#dcecf8" d="M144 110h15l12 16h-27z"/>
  <path stroke="#35332f" stroke-width="22" stroke-linecap="round" d="M46 152h0M74 152h0M156 152h0"/>
</svg>`

export default defineHandlers(({ farm, files }) => {
  farm.get('/api/logistics_prefix', () => ({ prefix: 'JS' }))

  farm.post<FeedFormQuery>('/api/logistics_feed_form/listPage', (call) => {
    const { world, body, query } = call
    const found = orders(world).filter(
      (order) =>
        maySee(call, order) &&
        is(order.nodeCode, body.nodeCode) &&
        isBetween(order.giveDate ?? '', body.startTime, body.endTime) &&
        SEARCHED.every((key) => contains(order[key], body[key])),
    )
    return pageOfRows(found, query)
  })

  for (const [write, moves] of Object.entries(MOVES))
    farm.post<LogisticsFeedForm>(`/api/logistics_feed_form/${write}`, ({ world, account, farmId, body }) => {
      // A new order stays out of the list until the end, so a refused write leaves nothing behind.
      const order: Order = body.id
        ? byId(orders(world), body.id, '料单不存在')
        : { id: world.nextId(), nodeCode: '10', createByName: account.realName, createTime: now() }
      // A body that names a node must name the order's present one, which catches a client with an
      // outdated view. For example, `submitForm` takes an order at 20 to 40, while `annulSubmit`
      // at 10 finds no move and is refused.
      const nodeCode =
        (is(order.nodeCode, body.nodeCode) && moves[order.nodeCode]) || refuse('料单状态已变更，请刷新后重试')
      // Only submitting checks the number, so saved orders may share one. The order itself is
      // skipped, or submitting it again would clash with its own number.
      if (
        body.number &&
        write === 'submitForm' &&
        orders(world).some((other) => other !== order && other.number === body.number)
      )
        refuse('单据号已存在')
      // Read from the vehicle on each write, so the order gets the lock fitted now and not one
      // that the body names.
      const lockMac = vehicles(world).find(({ id }) => sameId(id, body.licencePlateId))?.lockMac ?? null
      Object.assign(order, body, { nodeCode, lockMac, feedFactoryId: body.feedFactoryId || farmId })
      if (!body.id) orders(world).unshift(order)
    })

  farm.delete('/api/logistics_feed_form/deleteFeedForm/:id', ({ world, params }) => {
    // Past node 10 an order can be in use by others; `annulSubmit` can bring it back from 20 to 10
    // first.
    if (byId(orders(world), params.id, '料单不存在').nodeCode !== '10') refuse('料单已提交，不能删除')
    removeById(orders(world), params.id)
  })

  // Open, so the picture loads from a plain link without a token. View 1 shows the truck on
  // arrival, and any other value shows the other scene.
  files.open.get('/feed-orders/:view', ({ params }) => svg(truckPhoto(params.view === '1')))
})
