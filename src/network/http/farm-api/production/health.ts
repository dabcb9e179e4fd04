import { deleteAt, get, getAt, post } from '../operations'
import type { Page } from '../types'
import type { ImmunisationQuery, ImmunisationRecord } from './warnings.types'

export default {
  /** Page of immunisation records. Sends `pageNum`, `pageSize`, `manageType`. */
  getPigImmuneList: get('/api/pig-immune/page'),
  /** One immunisation record. */
  getPigImmuneDetail: getAt('/api/pig-immune/detail/'),
  /**
   * Save an immunisation. Sends `immuneObject`, `immuneType`, `immuneItem`, `immuneMode`, `vaccineId`,
   * `doseUnit`, `totalConsumption`, `locationId`, `pigBreedingId`, `pigGroupId`, `manageType`,
   * `registrationTime`, `operatorId`, `remark`.
   */
  doAddPigImmune: post('/api/pig-immune/add'),
  /** Delete an immunisation. */
  doDelPigImmune: deleteAt('/api/pig-immune/del/'),
  /** Page of prevention and treatment records. Sends `pageNum`, `pageSize`, `manageType`. */
  getPigPreventionCure: get('/api/pig-prevention-cure/page'),
  /** One prevention or treatment record. */
  getPigPreventionCureDetail: getAt('/api/pig-prevention-cure/detail/'),
  /**
   * Save a prevention or treatment. Sends `preventionCureObject`, `preventionCureDisease`,
   * `preventionCureSymptom`, `medicineId`, `medicineMode`, `doseUnit`, `totalConsumption`, `locationId`,
   * `pigBreedingId`, `pigGroupId`, `manageType`, `registrationTime`, `operatorId`, `remark`.
   */
  doAddPigPreventionCure: post('/api/pig-prevention-cure/add'),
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
  /**
   * Page of disinfection records. Sends `pageNum`, `pageSize`, `disinfectionType`, `startTime`, `endTime`.
   */
  getDisinfectionPage: get('/api/disinfection/page'),
  /** One disinfection record. */
  getDisinfectionDetail: getAt('/api/disinfection/detail/'),
  /**
   * Save a disinfection. Sends `disinfectionType`, `disinfectionContent`, `registrationTime`, `fileList`,
   * `operatorId`, `remark` and, as the form for the type shows them, `carNumber`, `driverName`,
   * `phoneNumber`, `idNumber`, `locationName`, `suppliesName`, `name`.
   */
  doAddDisinfection: post('/api/disinfection/add'),
  /** Delete a disinfection. */
  doDelDisinfection: deleteAt('/api/disinfection/del/'),
}
