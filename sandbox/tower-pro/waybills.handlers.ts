/*
 * Looks up feed waybills by order number and records which towers a load was assigned to. A
 * waybill is computed from its number at each request, while assignments are stored, newest first.
 * An order counts as used once an assignment carries its number, and the log, its total and its
 * detail all read that same list.
 */
import type { WaybillAssignment, WaybillInfo } from '@/network/http/farm-api/tower-pro/waybills.types'
import { directory, FARM } from '../accounts/directory'
import { defineHandlers, refuse, type Call } from '../core/handlers'
import { byId, contains, cycle, minutesAgo, now, pageOfList, pageOfRows, times } from '../core/helpers'
import { defineState, type World } from '../core/world'
import { proTowers, proTowersOf } from './towers'

type Assigned = WaybillAssignment & { farmId: number; operatorName: string; assignedAt: string }

const FIRST = {
  id: '3001027',
  name: '妊娠母猪料',
  netWeight: 12_480,
  netWeightUnit: 'kg',
  density: 610,
  densityUnit: 'kg/m³',
}
const SECOND = { id: '3001031', name: '哺乳母猪料', netWeight: 4200, netWeightUnit: 'kg' }

/** The mill's system knows every number that does not begin with 0, and writes its dates with slashes. */
function waybillOf(world: World, farmId: number, orderNumber: string, age = 0) {
  if (!/^[1-9]\d{9}_\d{5}_\d{4}$/.test(orderNumber)) refuse('未查询到该订单')
  // For 4500218640_00010_0001 the waybill is YD4500218640 and the delivery 80218640, the last six
  // of the first ten digits. The times count back from now, so a repeated lookup with the same age
  // gives later ones.
  return {
    orderNumber,
    wayBillNumber: `YD${orderNumber.slice(0, 10)}`,
    deliveryNumber: `80${orderNumber.slice(4, 10)}`,
    shipper: '南阳青禾饲料厂',
    delivery: byId(directory(world).farms, farmId).name,
    createTime: minutesAgo(age + 190).replaceAll('-', '/'),
    lastUpTime: minutesAgo(age + 35).replaceAll('-', '/'),
    plantCode: 'NY01',
  }
}

/** Newest first. */
const assignments = defineState((world) =>
  times(6, (index): Assigned => {
    // Each row is 4100 minutes older than the one before, which gives the newest-first order that
    // later inserts at the front continue.
    const age = 1500 + index * 4100
    // The numbers fall by 17 from row to row: 4500218640, then 4500218623. They must fit the
    // pattern in waybillOf, or seeding itself would be refused.
    const waybill = waybillOf(world, FARM.breeding, `${4_500_218_640 - index * 17}_00010_0001`, age)
    return {
      ...FIRST,
      ...waybill,
      feedType: FIRST.name,
      feedTypeId: FIRST.id,
      weighingTime: waybill.createTime,
      lastUpdateTime: waybill.lastUpTime,
      ids: cycle([[1101, 1102], [1101]], index),
      farmId: FARM.breeding,
      operatorName: cycle(['王建国', '李晓梅'], index),
      assignedAt: minutesAgo(age),
    }
  }),
)

/**
 * Searches all farms, so an order taken by one farm is used for the others too.
 */
const assignmentOf = (world: World, orderNumber: unknown) =>
  assignments(world).find((row) => row.orderNumber === orderNumber)

const logOf = ({ world, farmId, query }: Call) =>
  assignments(world).filter((row) => row.farmId === farmId && contains(row.orderNumber, query.orderNumber))

export default defineHandlers(({ farm }) => {
  farm.get('/api/tower_config/check', ({ farmId }) => farmId === FARM.breeding)

  farm.get(
    '/api/tower_config/waybill_info',
    ({ world, farmId, query: { orderNumber = '' } }): WaybillInfo => ({
      ...waybillOf(world, farmId, orderNumber),
      orderUsed: !!assignmentOf(world, orderNumber),
      entries: [FIRST, SECOND],
    }),
  )

  farm.get('/api/tower_config', ({ world, farmId, query }) =>
    pageOfRows(
      proTowersOf(world, farmId).flatMap(({ id, name }) =>
        contains(name, query.towerProName) ? { id, name } : [],
      ),
      query,
    ),
  )

  farm.post<WaybillAssignment[]>('/api/tower_config', ({ world, farmId, account, body }) => {
    for (const assignment of body) {
      // Rows added earlier in this loop are seen as well, so a body that repeats an order number
      // is refused at the second one.
      if (assignmentOf(world, assignment.orderNumber)) refuse('该订单已提交，不能修改')
      // The farm, operator and time come after the spread, so they win over fields of the same
      // name in the body.
      assignments(world).unshift({ ...assignment, farmId, operatorName: account.realName, assignedAt: now() })
    }
  })

  farm.get('/api/tower_config_log', (call) => {
    const rows = logOf(call).map(({ orderNumber, ids, operatorName, assignedAt }) => ({
      orderNumber,
      operatorName,
      towerProCount: ids.length,
      createTime: assignedAt.replace(' ', 'T'),
    }))
    return pageOfList(rows, call.query)
  })

  farm.get('/api/tower_config_log/total', (call) => logOf(call).length)

  farm.get('/api/tower_config_log/detail', ({ world, query }) => {
    const found = assignmentOf(world, query.orderNumber) ?? refuse('订单记录不存在')
    const { feedType: feedTypeName, feedTypeId, netWeight, deliveryNumber, density, ids } = found
    // A tower deleted since the assignment keeps its entry here, but without a name.
    const towerPro = ids.map((id) => ({
      towerProName: proTowers(world).find((tower) => tower.id === id)?.name,
    }))
    // The stored feedType is the feed's name. The reply replaces it with a list of one feed, so
    // this key has to follow the spread.
    return {
      ...found,
      feedType: [{ feedTypeName, feedTypeId, netWeight, deliveryNumber, density, towerPro }],
    }
  })
})
