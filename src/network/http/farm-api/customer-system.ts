import { reading } from './operations'
import type { HealthQuery, PigImmune, PigPreventionCure } from './production/health.types'
import type { Page } from './types'

/** Here `immuneNumber` and `preventionCureNumber` hold a farmer's name. */
export type FarmerQuery = Omit<HealthQuery, 'locationId' | 'startTime' | 'endTime'>

export default {
  /** The contract farmer's dorm identifiers. */
  getDormIdk: reading.post<unknown>('ostrelagri/yhgl/YhAdminAppController/getDormIdk'),
  /** Page of the user's own contract farmers, in the shape of immunisations. */
  getmyDormInfo: reading.post<Page<PigImmune>, FarmerQuery>(
    'ostrelagri/yhgl/YhAdminAppController/getmyDormInfo',
  ),
  /** Page of all contract farmers, in the shape of treatments. */
  getDormInfo: reading.post<Page<PigPreventionCure>, FarmerQuery>(
    'ostrelagri/yhgl/YhAdminAppController/getDormInfo',
  ),
}
