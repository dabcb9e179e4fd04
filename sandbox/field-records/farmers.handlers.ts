// The customer system's contract farmers. Its rows are the farm's doses, and whoever gave one stands for the farmer.
import type { FarmerQuery } from '@/network/http/farm-api/customer-system'
import { defineHandlers } from '../core/handlers'
import { contains, pageOfRows } from '../core/helpers'
import { doseRecords } from '../production/health/health.handlers'
import { herdOf } from '../production/herd/index'

const CONTROLLER = '/yhgl/YhAdminAppController'

export default defineHandlers(({ customer }) => {
  customer.post(`${CONTROLLER}/getDormIdk`, (call) => herdOf(call).houses.map(({ id }) => id))

  for (const [endpoint, nameKey] of [
    ['getmyDormInfo', 'immuneNumber'],
    ['getDormInfo', 'preventionCureNumber'],
  ] as const)
    customer.post<FarmerQuery>(`${CONTROLLER}/${endpoint}`, (call) => {
      const { body } = call
      const rows = doseRecords(call, body.manageType).filter((row) =>
        contains(row.operatorName, body[nameKey]),
      )
      return pageOfRows(rows, body)
    })
})
