/*
 * Keeps the feed lorries and the log of their deliveries, and draws the weighbridge tickets that
 * seeded deliveries link to. Lorries are shared by all farms, whereas deliveries carry a farmId
 * and are listed by it. A new delivery arrives with the ids of its lorry and towers but is stored
 * with plate and names, so deleting a lorry later leaves the log readable.
 */
import type { Car, Delivery, NewDelivery } from '@/network/http/farm-api/tower/workbench.types'
import { FARM } from '../accounts/directory'
import { defineHandlers, refuse } from '../core/handlers'
import {
  byId,
  contains,
  cycle,
  isBetween,
  minutesAgo,
  now,
  pageOfRows,
  removeById,
  svg,
  times,
} from '../core/helpers'
import { defineState } from '../core/world'
import { FARM_GATE_ADDRESS } from '../common/map.handlers'
import { towerById, towersOf } from './towers'

const DRIVERS = ['刘德顺', '孙国强', '周文军', '马长河', '郭永亮', '何卫东', '杨春生', '吴建华']

const cars = defineState(() =>
  times(23, (index): Car => ({
    id: index + 1,
    carCode: `豫R${cycle([...'ABDF'], index)}${2018 + index * 317}`,
    driverName: cycle(DRIVERS, index),
    mobile: `1390000${1206 + index * 41}`,
    idCard: `41130019${75 + index}0312${1010 + index * 23}`,
  })),
)

/** Newest first. */
const deliveries = defineState((world) =>
  Object.values(FARM).flatMap((farmId) =>
    times(26, (index): Delivery & { farmId: number } => {
      const weight = cycle([9.86, 12.4, 8.25, 14.72, 10.5], index)
      // The newest row has no measured weight yet; row 1 has 12.4 × 1.008, stored as the text
      // 12.50. Every fourth row goes without a ticket. The link ends in the weight, which is all
      // the ticket route needs to draw the picture.
      return {
        farmId,
        updateTime: minutesAgo(95 + index * 1310),
        poundWeightTon: weight,
        measuredWeight: index ? (weight * cycle([0.99, 1.008, 0.984], index)).toFixed(2) : null,
        carNumber: cycle(cars(world), index % 5).carCode,
        location: FARM_GATE_ADDRESS,
        towerName: cycle(towersOf(world, farmId), index * 2).name,
        fileList: index % 4 === 3 ? [] : [{ longUrl: `${world.origin}/files/weighbridge-tickets/${weight}` }],
      }
    }),
  ),
)

/**
 * Net weight is given and the empty lorry is fixed at 11.2 tonnes, so 9.86 is drawn as 21.06
 * gross, 11.20 tare and 9.86 net.
 */
function ticket(net: number) {
  // The centres fall at 170, 360 and 550, the middles of the three cells that the path below draws
  // between 75 and 645.
  const column = (label: string, weight: number, index: number) =>
    `<g transform="translate(${170 + index * 190} 0)"><text y="250" font-size="22">${label}</text><text y="296" font-size="32" fill="#35508f">${weight.toFixed(2)}T</text></g>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 480" width="720" height="480" text-anchor="middle" fill="#554f46" font-family="sans-serif">
    <rect width="720" height="480" fill="#f6efdf"/><text x="360" y="196" font-size="28" letter-spacing="12">过磅单</text>
    <path d="M75 220h570v96H75zM75 262h570M265 220v96M455 220v96" fill="none" stroke="#b9af9b" stroke-width="2"/>
    ${column('毛重', net + 11.2, 0)}${column('皮重', 11.2, 1)}${column('净重', net, 2)}</svg>`
}

export default defineHandlers(({ farm, files }) => {
  // The parameter is text. Without Number the gross weight would be joined as a string instead of
  // added.
  files.open.get('/weighbridge-tickets/:weight', ({ params }) => svg(ticket(Number(params.weight))))

  farm.get('/api/car/page', ({ world, query }) =>
    pageOfRows(
      cars(world).filter(({ carCode, driverName, mobile }) =>
        contains([carCode, driverName, mobile], query.name),
      ),
      query,
    ),
  )

  farm.post<Omit<Car, 'id'>>('/api/car/save', ({ world, body }) => {
    if (cars(world).some(({ carCode }) => carCode === body.carCode)) refuse('车牌号已存在')
    // The new id follows the spread, so an id sent in the body has no effect.
    cars(world).unshift({ ...body, id: world.nextId() })
  })

  farm.post('/api/car/del', ({ world, body }) => void removeById(cars(world), body.carId))

  farm.post<NewDelivery>(
    '/api/tower/config/add-feed-new',
    ({ world, farmId, body: { carId, towerIds, ...delivery } }) => {
      // Both lookups run while the row is being built, before unshift is called, so one that
      // refuses leaves the log unchanged.
      deliveries(world).unshift({
        ...delivery,
        farmId,
        updateTime: now(),
        carNumber: byId(cars(world), carId, '车辆不存在').carCode,
        towerName: towerIds
          .split(',')
          .map((id) => towerById(world, id).name)
          .join(','),
      })
    },
  )

  farm.get('/api/tower/config/add-feed-new/page', ({ world, farmId, query }) =>
    pageOfRows(
      deliveries(world).filter(
        (row) => row.farmId === farmId && isBetween(row.updateTime, query.startTime, query.endTime),
      ),
      query,
    ),
  )
})
