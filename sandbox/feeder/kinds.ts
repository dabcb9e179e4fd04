import type { FarmCall } from '../production/farm-state'
import { herdOf } from '../production/herd/index'
import { HOUSE } from '../production/herd/model'
import { feedersOf } from './hosts'
import { usageOf } from './usage'

/** Of the houses without simulated feeders: every pen has one, which drops so many kg a day. */
const OTHER_KINDS = [
  { key: 'ph', type: HOUSE.gestation, ration: 2.6 },
  { key: 'hb', type: HOUSE.reserve, ration: 2.8 },
  { key: 'gz', type: HOUSE.boar, ration: 3 },
  { key: 'by', type: HOUSE.nursery, ration: 5 },
]

/** How many feeders each kind of house has, and the kg that they drop today. */
export function feederKindsOf(call: FarmCall) {
  const kinds = OTHER_KINDS.map(({ key, type, ration }) => {
    const count = herdOf(call).houses.reduce(
      (sum, house) => sum + (house.type === type ? house.totalColumns : 0),
      0,
    )
    return { key, count, kg: count * ration }
  })
  kinds.push({ key: 'fm', count: feedersOf(call).length, kg: usageOf(feedersOf(call)).todayActualFeed })
  return kinds
}
