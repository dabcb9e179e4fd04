/*
 * Answers the farm server's questions about who and what carries feed: staff by job, places
 * grouped by company, feed types and vehicles. The first three are only read, while vehicles are
 * added, changed and removed in the world's own array. Orders are consulted to tell whether a
 * vehicle is loaded, which decides both its displayed status and whether it can be deleted. Writes
 * make their checks first, because a refusal throws and must leave the array as it was.
 */
import { sameId } from '@/common/values'
import type { PlaceGroup, VehicleForm } from '@/network/http/farm-api/feed-orders.types'
import { directory } from '../accounts/directory'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, is, pageOfRows, removeById } from '../core/helpers'
import type { World } from '../core/world'
import { FEED_TYPES, JOBS, vehicles } from './fleet'
import { orders } from './orders'

/** The places of one kind, by company. */
function placeGroups({ world, query }: Call, facilityType: unknown) {
  const { companies, farms } = directory(world)
  const places = farms.filter(
    (place) => place.facilityType === facilityType && contains(place.name, query.name),
  )
  const groups = companies.flatMap((company): PlaceGroup | [] => {
    const children = places.flatMap(({ id, name, companyId }) =>
      companyId === company.id ? { id, name } : [],
    )
    // A company without a matching place is left out. Paging therefore counts companies: three
    // companies with ten places between them give a `total` of 3.
    return children.length ? { id: company.id, name: company.name, children } : []
  })
  return pageOfRows(groups, query)
}

/**
 * An order occupies its vehicle from the moment it leaves node 10 until it reaches node 80, where
 * `submitForm` ends.
 */
const isLoaded = (world: World, vehicleId: unknown) =>
  orders(world).some(
    ({ licencePlateId, nodeCode }) =>
      sameId(licencePlateId, vehicleId) && nodeCode !== '10' && nodeCode !== '80',
  )

/**
 * A vehicle without a lock passes. The vehicle's own id is left out of the search, so that saving
 * it again with its present lock is not refused.
 */
function checkLockIsFree(world: World, { id, lockMac }: VehicleForm & { id?: number }) {
  if (lockMac && vehicles(world).some((other) => other.lockMac === lockMac && !sameId(other.id, id)))
    refuse('该电子锁已绑定其他车辆')
}

export default defineHandlers(({ farm }) => {
  farm.get('/api/logistics_employee/:id', ({ params }) => {
    const type = JOBS[Number(params.id)]
    return type ? { userId: Number(params.id), type } : null
  })

  farm.get('/api/logistics_employee/list', ({ world, query }) => {
    const found = directory(world).accounts.filter(
      ({ id, companyId, realName }) =>
        is(JOBS[id], query.type) && is(companyId, query.companyId) && contains(realName, query.realName),
    )
    // The record's id differs from the account's: account 32 is listed with `id` 532 and `userId`
    // 32.
    return pageOfRows(
      found.map(({ id, nickName }) => ({ id: id + 500, userId: id, nickName, type: JOBS[id] })),
      query,
    )
  })

  farm.get('/api/logistics_pig_farm_feed_factory/list/farm', (call) => placeGroups(call, 'PIG_FARM'))
  farm.get('/api/logistics_feed_form/list/feed_factory_carrier', (call) =>
    placeGroups(call, call.query.facilityType),
  )
  farm.get('/api/logistics_feed_type', ({ query }) =>
    pageOfRows(
      FEED_TYPES.filter(({ name }) => contains(name, query.name)),
      query,
    ),
  )

  // The id in the path is compared with drivers, and the answer is a vehicle's id: in the seed, 32
  // gives 1. A driver without a vehicle gives null.
  farm.get(
    '/api/logistics_feed_form/getDriverIdByLicencePlateId/:id',
    ({ world, params }) => vehicles(world).find(({ driverId }) => sameId(driverId, params.id))?.id ?? null,
  )

  farm.get('/api/logistics_licence_plate/list', ({ world, farmId, query }) => {
    const found = vehicles(world).filter(
      ({ carrierId, licencePlate, lockMac }) =>
        sameId(carrierId, query.carrierId ?? farmId) &&
        contains(licencePlate, query.licencePlate) &&
        contains(lockMac, query.lockMac),
    )
    // The status is worked out from the orders on each request and not stored, so it cannot lag
    // behind them.
    return pageOfRows(
      found.map((vehicle) => ({ ...vehicle, carStatus: isLoaded(world, vehicle.id) ? '重' : '空' })),
      query,
    )
  })

  farm.post<VehicleForm>('/api/logistics_licence_plate', ({ world, account, farmId, body }) => {
    if (vehicles(world).some(({ licencePlate }) => licencePlate === body.licencePlate)) refuse('车牌号已存在')
    checkLockIsFree(world, body)
    // The fields set here come after the body's, so a sent `id`, `carrierId` or `createBy` has no
    // effect.
    vehicles(world).unshift({ ...body, id: world.nextId(), carrierId: farmId, createBy: account.id })
  })

  farm.post<VehicleForm & { id: number }>('/api/logistics_licence_plate/edit', ({ world, body }) => {
    checkLockIsFree(world, body)
    // Only the lock changes; whatever else the body holds is ignored.
    byId(vehicles(world), body.id, '车辆不存在').lockMac = body.lockMac
  })

  farm.delete('/api/logistics_licence_plate/:id', ({ world, params }) => {
    if (isLoaded(world, params.id)) refuse('该车有未结束的料单，不能删除')
    removeById(vehicles(world), params.id)
  })
})
