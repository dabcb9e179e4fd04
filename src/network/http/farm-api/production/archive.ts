import type { Id } from '@/common/values'
import { get, getAt, put, repeatable } from '../operations'
import type { Page, PageAndSize } from '../types'
import type { BreedingEvent, ParityHistory, SowTotals } from './archive.types'
import type { SemenBatch, SemenCollection } from './breeding-events.types'
import type { ArchiveQuery, PigBreeding, PigPickerQuery } from './herd.types'

export interface Operator {
  userId: Id
  realName: string
}

export default {
  /** The farm's staff for operator pickers (`userId`, `realName`). Sends nothing, or `companyId`. */
  getOperators: get<Operator[], { companyId?: Id }>('/api/user/operators'),
  /** Page of the breeding-pig archive. */
  getPigArchives: get<Page<PigBreeding>, ArchiveQuery>('/api/pig-breeding/archives'),
  /**
   * Page of breeding pigs for the pig pickers. Sends `page`, `size`, `earNumber`, `type`, `typeList`,
   * `pigStatuses`, `presenceStatus`, `pigHouseId`, `pigHouseTypeNot`, `source`, `startTime` (each picker
   * its own subset).
   */
  getPigBreedingList: get<Page<PigBreeding>, PigPickerQuery>('/api/pig-breeding'),
  /** Boars that can serve a mating. */
  getPigBreedingBoarList: get<Pick<PigBreeding, 'id' | 'earNumber'>[]>('/api/pig-breeding/boar/list'),
  /** Semen batches that can serve a mating. */
  getPigSemenCollectionList: get<SemenBatch[]>('/api/pig-semen-collection/listed'),
  /** The same list, read by the single-mating form. */
  getPigBreedingFzList: get('/api/pig-semen-collection/listed'),
  /** One breeding pig with its basic information. */
  getPigBreeding: getAt<PigBreeding>('/api/pig-breeding/'),
  /** Save a pig's basic information. Sends the pig record with the edited basic information. */
  updatePigBreeding: put<unknown, Partial<Record<keyof PigBreeding, Id>>>('/api/pig-breeding'),
  /** Event history of one pig. */
  getPigBreedingEventDetail: getAt<ParityHistory[]>('/api/pig-breeding/event/'),
  /** Semen collection history of one boar. */
  getPigBreedingEventSemen: getAt<Page<SemenCollection>, PageAndSize>('/api/pig-breeding/event/semen/'),
  /** Production figures of one sow. */
  getPigBreedingStatistics: getAt<SowTotals>('/api/pig-breeding/statistics/'),
  /** Edit the latest mating. */
  updatePigBreedingMating: put<unknown, BreedingEvent>('/api/pig-mating'),
  /** Edit the latest pregnancy check. */
  updatePigBreedingInsemination: put<unknown, BreedingEvent>('/api/pig-pregnancy'),
  /** Edit the latest farrowing. */
  updatePigBreedingDelivery: put<unknown, BreedingEvent>('/api/pig-labor'),
  /** Change the date of the latest weaning. */
  updatePigBreedingBreastfeed: repeatable.post<unknown, BreedingEvent>('/api/pig-weaned/date-change'),
}
