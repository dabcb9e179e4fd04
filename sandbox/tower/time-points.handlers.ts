/*
 * Keeps the times of day set for each farm and device family, and lets the app list, add, change
 * and delete them. All points share one list, which pointsOf narrows to the caller's farm and the
 * family. A point stores device ids only; names and remaining weights are looked up on each
 * request.
 */
import type { DeviceTimer } from '@/network/http/farm-api/tower/workbench.types'
import { FARM } from '../accounts/directory'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, pageOfList, pageOfRows, removeById } from '../core/helpers'
import { defineState } from '../core/world'
import { FAMILIES, type Family } from './workbench-families'

type StoredPoint = DeviceTimer & { farmId: number; deviceType: string }

const timePoints = defineState((world) =>
  FAMILIES.flatMap(({ deviceType, devicesOf }) =>
    Object.values(FARM).flatMap((farmId): StoredPoint[] => {
      const firstThree = devicesOf(world, farmId)
        .slice(0, 3)
        .map(({ id }) => id)
      return [
        { timers: '07:30', enable: true, deviceIds: [] },
        { timers: '13:00', enable: true, deviceIds: firstThree },
        { timers: '20:00', enable: false, deviceIds: [] },
      ].map((point) => ({ id: world.nextId(), farmId, deviceType, ...point }))
    }),
  ),
)

type Asked = Pick<Call, 'world' | 'farmId'>

const pointsOf = ({ world, farmId }: Asked, { deviceType }: Family) =>
  timePoints(world).filter((point) => point.farmId === farmId && point.deviceType === deviceType)

/**
 * Missing or empty deviceIds mean every device of the family on that farm, including devices added
 * later. A device without history gets an empty weight rather than "0.00".
 */
const linkedTo = ({ deviceIds }: DeviceTimer, { world, farmId }: Asked, family: Family) =>
  family
    .devicesOf(world, farmId)
    .filter(({ id }) => !deviceIds?.length || deviceIds.includes(id))
    .map(({ name, history }) => ({ name, residualWeightView: history[0]?.surplus.toFixed(2) ?? '' }))

export default defineHandlers(({ farm }) => {
  farm.delete('/api/device_timers/:id', ({ world, params }) => void removeById(timePoints(world), params.id))

  for (const family of FAMILIES) {
    const { key, deviceType } = family
    // The search covers only this farm and family, so an id from elsewhere is refused as not
    // found.
    const point = (call: Asked, id: unknown) => byId(pointsOf(call, family), id, '时间点不存在')

    farm.get(`/api/${key}/${key}-list`, ({ world, farmId, query }) =>
      pageOfRows(
        family.devicesOf(world, farmId).map(({ id, name }) => ({ id, name })),
        query,
      ),
    )
    farm.get(`/api/device_timers/${key}`, (call) => pageOfList(pointsOf(call, family), call.query))
    farm.get(`/api/device_timers/relations_${key}`, (call) =>
      linkedTo(point(call, call.query.id), call, family),
    )

    farm.get(`/api/device_timers/${key}/:id`, (call) => {
      const found = point(call, call.params.id)
      // The devices go into a copy, which keeps them out of the stored point.
      return { ...found, devices: linkedTo(found, call, family) }
    })

    farm.post<DeviceTimer>(`/api/device_timers/${key}`, (call) => {
      const { world, farmId, body } = call
      // The limit counts per farm and family, disabled points included; the three seeded ones
      // leave room for two more.
      if (pointsOf(call, family).length >= 5) refuse('最多设置5个时间点')
      // The body is spread first so that an id, farmId or deviceType sent with it cannot replace
      // the ones set here.
      timePoints(world).push({ ...body, id: world.nextId(), farmId, deviceType })
    })

    // Both paths merge the body into the stored point, so a body with just id and enable switches
    // it and keeps its time and devices.
    for (const path of [key, `start_${key}`])
      farm.put<DeviceTimer>(
        `/api/device_timers/${path}`,
        (call) => void Object.assign(point(call, call.body.id), call.body),
      )
  }
})
