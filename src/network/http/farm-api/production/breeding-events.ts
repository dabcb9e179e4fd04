import { get, getAt, post } from '../operations'
import type { Page } from '../types'
import type {
  Mating,
  MatingTask,
  PregnancyCheck,
  PregnancyTask,
  SemenCollection,
} from './breeding-events.types'
import type { BatchEntryForm, Entry, Leave, SingleEntryForm } from './entry-leave.types'
import type { GroupEntry } from './herd.types'
import type {
  Farrowing,
  FarrowingTask,
  NursingSow,
  TransferTask,
  Weaning,
  WeaningTask,
} from './litters.types'

export default {
  /**
   * Page of semen collection records. Sends `page`, `size`, `earNumber`, `sourceType`, `startTime`,
   * `endTime`.
   */
  getPigSemenCollection: get<Page<SemenCollection>>('/api/pig-semen-collection/event'),
  /**
   * Save a semen collection. Sends the collection record of the form (boar, date, source, volume, density,
   * vitality, smell, colour, dilution, cost, operator).
   */
  doPigSemenCollection: post('/api/pig-semen-collection'),
  /** Page of mating records. Sends `page`, `size`, `earNumber`. */
  getPigMating: get<Page<Mating>>('/api/pig-mating/event'),
  /** Sows waiting for mating. Sends `page`, `size`, `earNumber`. */
  getPigMatingTask: get<Page<MatingTask>>('/api/pig-mating-task/task'),
  /**
   * Save one mating. Sends the mating record of the form (sow, date, up to three boars or semen batches
   * with their kinds, piggy type, pen, operator).
   */
  doPigMating: post('/api/pig-mating'),
  /** Save matings of several sows. Sends a list: one mating row per selected sow. */
  doPigMatingAdd: post('/api/pig-mating/batch/add'),
  /** Page of pregnancy-check records. Sends `page`, `size`, `earNumber`. */
  getPigPregnancy: get<Page<PregnancyCheck>>('/api/pig-pregnancy/event'),
  /** Sows waiting for a pregnancy check. Sends `page`, `size`, `earNumber`. */
  getPigPregnancyTask: get<Page<PregnancyTask>>('/api/pig-pregnancy-task/task'),
  /**
   * Save one pregnancy check. Sends `pigBreedingId`, `earNumber`, `pregnancyDate`, `pregnancyResult`,
   * `pregnancyResultStr`, `operatorId`, `operatorStr`, `remark`.
   */
  doAddPigPregnancy: post('/api/pig-pregnancy'),
  /**
   * Save pregnancy checks of several sows. Sends a list: `pigBreedingId`, `pregnancyResult`,
   * `pregnancyDate` per sow.
   */
  doBatchAddPigPregnancy: post('/api/pig-pregnancy/batch/add'),
  /** Page of farrowing records. Sends `page`, `size`, `earNumber`. */
  getPigLabor: get<Page<Farrowing>>('/api/pig-labor/event'),
  /** Sows waiting for farrowing. Sends `page`, `size`, `earNumber`. */
  getPigLaborTask: get<Page<FarrowingTask>>('/api/pig-labor-task/task'),
  /**
   * Save one farrowing. Sends `pigBreedingId`, `earNumber`, `laborDate`, `laborResult`, `liveNumber`,
   * `healthyNumber`, `weakNumber`, `deformityNumber`, `deadNumber`, `mummyNumber`, `avgWeight`,
   * `inHouseId`, `inColId`, `operatorId`, `remark` (with the display texts of the choices).
   */
  doAddPigLabor: post('/api/pig-labor'),
  /** Save farrowings of several sows. Sends a list: one farrowing row per selected sow. */
  doBatchAddPigLabor: post('/api/pig-labor/batch/add'),
  /** Page of weaning records. Sends `page`, `size`, `earNumber`. */
  getPigWeaned: get<Page<Weaning>>('/api/pig-weaned/eventNew'),
  /** Sows waiting for weaning. Sends `page`, `size`, `earNumber`. */
  getPigWeanedTask: get<Page<WeaningTask>>('/api/pig-weaned-task/task'),
  /** Save weanings. Sends a list: one weaning row per sow (the single form sends a list of one). */
  doAddPigWeanedTask: post('/api/pig-weaned/weanedNew'),
  /**
   * Breeding pigs by ear number for the weaning pickers. Sends `earNumber`, `pigStatus`, `pageNum`,
   * `pageSize`.
   */
  getSearchEarNumber: get<Page<NursingSow>>('/api/pig-weaned/searchEarNumber'),
  /** Existing piglet groups by name (weaning group picker). Sends `name`, `pageNum`, `pageSize`. */
  getPigGroupNo: get<Page<GroupEntry>>('/api/pig-weaned/getPigGroupNo'),
  /** Existing fattening groups by name. Sends `name`, `pageNum`, `pageSize`. */
  getFatPigGroupNo: get('/api/pig-weaned/getFatPigGroupNo'),
  /** Pregnant sows due to move into a farrowing house. Sends `earNumber`, `pageNum`, `pageSize`. */
  getPigTransferTask: get<Page<TransferTask>>('/api/pig-transfer-task/task'),
  /**
   * Move sows into farrowing pens. Sends a list: `pigBreedingId`, `inPigHouseId`, `inPigHouseColumnsId`
   * per sow.
   */
  doPigTransferTask: post('/api/pig-transfer-task/transfer'),
  /** Page of breeding-pig entry records. Sends `page`, `size`, `earNumber`, `startTime`, `endTime`. */
  getPigbreedingEvent: get<Page<Entry>>('/api/pig-breeding/event'),
  /** Enter one breeding pig. Sends the entry record of the single entry form. */
  doPigbreedingEvent: post<unknown, SingleEntryForm>('/api/pig-breeding'),
  /** Enter several breeding pigs. Sends the entry record of the batch entry form. */
  doPigbreedingEventMulti: post<unknown, BatchEntryForm>('/api/pig-breeding/batchIn'),
  /**
   * Page of breeding-pig leave records. Sends `page`, `size`, `earNumber`, `leaveType`, `startTime`,
   * `endTime`.
   */
  getPigbreedingLeaveEvent: get<Page<Leave>>('/api/pig-breeding-leave/event'),
  /** One leave record with its photos (`fileList`). */
  getPigbreedingLeaveDetail: getAt<Leave>('/api/pig-breeding-leave/detail/'),
  /**
   * Record breeding pigs leaving (death, culling, sale, other). Sends `type`, `leaveTime`, `list` (ids of
   * the leaving pigs), `weight`, `price`, `fileList` (stored photo records), `operatorId`, `remark` (with
   * the display texts of the choices).
   */
  doAddPigbreedingLeave: post('/api/pig-breeding-leave'),
}
