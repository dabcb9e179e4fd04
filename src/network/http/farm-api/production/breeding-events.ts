import type { Id } from '@/common/values'
import { get, getAt, post } from '../operations'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type {
  BatchMatingRow,
  Mating,
  MatingForm,
  MatingTask,
  PregnancyCheck,
  PregnancyForm,
  PregnancyResult,
  PregnancyTask,
  SemenCollection,
  SemenForm,
} from './breeding-events.types'
import type { BatchEntryForm, Entry, Leave, LeaveForm, SingleEntryForm } from './entry-leave.types'
import type { GroupEntry } from './herd.types'
import type {
  Farrowing,
  FarrowingForm,
  FarrowingRow,
  FarrowingTask,
  NewWeaning,
  NursingSow,
  PenTransfer,
  TransferTask,
  Weaning,
  WeaningTask,
} from './litters.types'

type ByEarNumber = PageAndSize & { earNumber?: string }
type EventQuery = ByEarNumber & Period & { pigHouseId?: Id }

export default {
  /** Page of semen collection records. */
  getPigSemenCollection: get<Page<SemenCollection>, ByEarNumber & Period & { sourceType?: Id }>(
    '/api/pig-semen-collection/event',
  ),
  /**
   * Save a semen collection. Sends the collection record of the form (boar, date, source, volume, density,
   * vitality, smell, colour, dilution, cost, operator).
   */
  doPigSemenCollection: post<unknown, SemenForm>('/api/pig-semen-collection'),
  /** Page of mating records. */
  getPigMating: get<Page<Mating>, EventQuery & { parityType?: Id }>('/api/pig-mating/event'),
  /** Sows waiting for mating. */
  getPigMatingTask: get<Page<MatingTask>, ByEarNumber>('/api/pig-mating-task/task'),
  /**
   * Save one mating. Sends the mating record of the form (sow, date, up to three boars or semen batches
   * with their kinds, piggy type, pen, operator).
   */
  doPigMating: post<unknown, MatingForm>('/api/pig-mating'),
  /** Save matings of several sows. Sends a list: one mating row per selected sow. */
  doPigMatingAdd: post<unknown, BatchMatingRow[]>('/api/pig-mating/batch/add'),
  /** Page of pregnancy-check records. */
  getPigPregnancy: get<Page<PregnancyCheck>, EventQuery & { pregnancyResult?: Id }>(
    '/api/pig-pregnancy/event',
  ),
  /** Sows waiting for a pregnancy check. */
  getPigPregnancyTask: get<Page<PregnancyTask>, ByEarNumber>('/api/pig-pregnancy-task/task'),
  /** Save one pregnancy check. */
  doAddPigPregnancy: post<unknown, PregnancyForm>('/api/pig-pregnancy'),
  /**
   * Save pregnancy checks of several sows. Sends a list: `pigBreedingId`, `pregnancyResult`,
   * `pregnancyDate` per sow.
   */
  doBatchAddPigPregnancy: post<unknown, PregnancyResult[]>('/api/pig-pregnancy/batch/add'),
  /** Page of farrowing records. */
  getPigLabor: get<Page<Farrowing>, EventQuery>('/api/pig-labor/event'),
  /** Sows waiting for farrowing. */
  getPigLaborTask: get<Page<FarrowingTask>, ByEarNumber>('/api/pig-labor-task/task'),
  /**
   * Save one farrowing. Sends `pigBreedingId`, `earNumber`, `laborDate`, `laborResult`, `liveNumber`,
   * `healthyNumber`, `weakNumber`, `deformityNumber`, `deadNumber`, `mummyNumber`, `avgWeight`,
   * `inHouseId`, `inColId`, `operatorId`, `remark` (with the display texts of the choices).
   */
  doAddPigLabor: post<unknown, FarrowingForm>('/api/pig-labor'),
  /** Save farrowings of several sows. Sends a list: one farrowing row per selected sow. */
  doBatchAddPigLabor: post<unknown, (FarrowingRow & { laborDate: string })[]>('/api/pig-labor/batch/add'),
  /** Page of weaning records. */
  getPigWeaned: get<Page<Weaning>, ByEarNumber & Period>('/api/pig-weaned/eventNew'),
  /** Sows waiting for weaning. */
  getPigWeanedTask: get<Page<WeaningTask>, ByEarNumber>('/api/pig-weaned-task/task'),
  /** Save weanings. Sends a list: one weaning row per sow (the single form sends a list of one). */
  doAddPigWeanedTask: post<unknown, NewWeaning[]>('/api/pig-weaned/weanedNew'),
  /** Breeding pigs by ear number for the weaning pickers. */
  getSearchEarNumber: get<Page<NursingSow>, Paging & { earNumber?: string; pigStatus?: Id }>(
    '/api/pig-weaned/searchEarNumber',
  ),
  /** Existing piglet groups by name (weaning group picker). */
  getPigGroupNo: get<Page<GroupEntry>, Paging & { name?: string }>('/api/pig-weaned/getPigGroupNo'),
  /** Existing fattening groups by name. */
  getFatPigGroupNo: get<Page<GroupEntry>, Paging & { name?: string }>('/api/pig-weaned/getFatPigGroupNo'),
  /** Pregnant sows due to move into a farrowing house. */
  getPigTransferTask: get<Page<TransferTask>, Paging & { earNumber?: string }>('/api/pig-transfer-task/task'),
  /**
   * Move sows into farrowing pens. Sends a list: `pigBreedingId`, `inPigHouseId`, `inPigHouseColumnsId`
   * per sow.
   */
  doPigTransferTask: post<unknown, PenTransfer[]>('/api/pig-transfer-task/transfer'),
  /** Page of breeding-pig entry records. */
  getPigbreedingEvent: get<Page<Entry>, ByEarNumber & Period>('/api/pig-breeding/event'),
  /** Enter one breeding pig. Sends the entry record of the single entry form. */
  doPigbreedingEvent: post<unknown, SingleEntryForm>('/api/pig-breeding'),
  /** Enter several breeding pigs. Sends the entry record of the batch entry form. */
  doPigbreedingEventMulti: post<unknown, BatchEntryForm>('/api/pig-breeding/batchIn'),
  /** Page of breeding-pig leave records. */
  getPigbreedingLeaveEvent: get<Page<Leave>, ByEarNumber & Period & { leaveType?: Id }>(
    '/api/pig-breeding-leave/event',
  ),
  /** One leave record with its photos (`fileList`). */
  getPigbreedingLeaveDetail: getAt<Leave>('/api/pig-breeding-leave/detail/'),
  /**
   * Record breeding pigs leaving (death, culling, sale, other). Sends `type`, `leaveTime`, `list` (ids of
   * the leaving pigs), `weight`, `price`, `fileList` (stored photo records), `operatorId`, `remark` (with
   * the display texts of the choices).
   */
  doAddPigbreedingLeave: post<unknown, LeaveForm>('/api/pig-breeding-leave'),
}
