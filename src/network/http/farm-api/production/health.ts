import { deleteAt, get, getAt, post } from '../operations'
import type { Page } from '../types'
import type { ImmunisationQuery, ImmunisationRecord } from './warnings.types'
import type {
  DisinfectionForm,
  DisinfectionQuery,
  DisinfectionRecord,
  HealthForm,
  HealthQuery,
  PigImmune,
  PigPreventionCure,
} from './health.types'

export default {
  /** Page of immunisation records. */
  getPigImmuneList: get<Page<PigImmune>, HealthQuery>('/api/pig-immune/page'),
  /** One immunisation record. */
  getPigImmuneDetail: getAt<PigImmune>('/api/pig-immune/detail/'),
  /** Save an immunisation. */
  doAddPigImmune: post<unknown, HealthForm>('/api/pig-immune/add'),
  /** Delete an immunisation. */
  doDelPigImmune: deleteAt('/api/pig-immune/del/'),
  /** Page of prevention and treatment records. */
  getPigPreventionCure: get<Page<PigPreventionCure>, HealthQuery>('/api/pig-prevention-cure/page'),
  /** One prevention or treatment record. */
  getPigPreventionCureDetail: getAt<PigPreventionCure>('/api/pig-prevention-cure/detail/'),
  /** Save a prevention or treatment. */
  doAddPigPreventionCure: post<unknown, HealthForm>('/api/pig-prevention-cure/add'),
  /** Delete a prevention or treatment. */
  doDelPigPreventionCure: deleteAt('/api/pig-prevention-cure/del/'),
  /**
   * Page of immunisation-programme executions. Sends `pageNum`, `pageSize` and one of the filters
   * `currId`, `pigBreedingId`, `pigGroupId`, `piggyId`, `earNumber`, `pigGroupName`, `immuneType`,
   * `startTime`, `endTime`.
   */
  getImmuneRecord: get<Page<ImmunisationRecord>, ImmunisationQuery>('/api/immune_record/page'),
  /** Record executions of a due programme. Sends a list: each due row with the chosen `immuneDate`. */
  doAddImmuneRecord: post<unknown, ImmunisationRecord[]>('/api/immune_record/batch/add'),
  /** Page of disinfection records. */
  getDisinfectionPage: get<Page<DisinfectionRecord>, DisinfectionQuery>('/api/disinfection/page'),
  /** One disinfection record. */
  getDisinfectionDetail: getAt<DisinfectionRecord>('/api/disinfection/detail/'),
  /** Save a disinfection. */
  doAddDisinfection: post<unknown, DisinfectionForm>('/api/disinfection/add'),
  /** Delete a disinfection. */
  doDelDisinfection: deleteAt('/api/disinfection/del/'),
}
