import type { Id } from '@/common/values'
import { get, getAt, post, reading } from '../operations'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type { HeadCount } from './herd.types'
import type {
  GroupRecordQuery,
  GroupTransfer,
  GroupTransferForm,
  HouseTransfer,
  HouseTransferForm,
  NurseryEntry,
  NurseryEntryForm,
  NurseryLeaveForm,
  PigChildGroup,
  PigChildOutRecord,
  ToFattening,
  ToFatteningForm,
} from './nursery.types'

export default {
  /** Page of nursery groups. */
  getPigChildList: get<Page<PigChildGroup>, PageAndSize & { pigGroupName?: string }>('/api/pig-child/list'),
  /** The piglets of that list. */
  getPigChildSum: get<HeadCount, { pigGroupName?: string }>('/api/pig-child/pigChildSum'),
  /** Page of moves from one group to another. */
  getPigChildTurnGroup: get<
    Page<GroupTransfer>,
    Paging & Period & { outGroupName?: string; inGroupName?: string }
  >('/api/pigChildTurnGroup/list'),
  doPigChildTurnGroup: post<unknown, GroupTransferForm>('/api/pigChildTurnGroup/turnGroup'),
  /** Page of moves to another house. */
  getPigChildTurnHouse: get<Page<HouseTransfer>, GroupRecordQuery>('/api/pig-child-transfer-house'),
  doPigChildTurnHouse: post<unknown, HouseTransferForm>('/api/pig-child-transfer-house'),
  /** Page of moves into fattening groups. */
  getPigChildToFat: reading.postForm<
    Page<ToFattening>,
    Paging & Period & { childGroup?: string; fatGroup?: string }
  >('/api/pig-child-to_fat/list'),
  doPigChildToFat: post<unknown, ToFatteningForm>('/api/pig-child-to_fat/add'),
  /** Page of nursery entries. */
  getPigChildIn: reading.postForm<Page<NurseryEntry>, GroupRecordQuery & { pigHouseId?: Id; inType?: Id }>(
    '/api/pig-child-in/list',
  ),
  doPigChildIn: post<unknown, NurseryEntryForm>('/api/pig-child-in/add'),
  /** Page of nursery leave records. */
  getPigChildOut: reading.postForm<
    Page<PigChildOutRecord>,
    GroupRecordQuery & { pigHouseId?: Id; outType?: Id }
  >('/api/pig-child-out/list'),
  doPigChildOut: post<unknown, NurseryLeaveForm>('/api/pig-child-out/add'),
  /** One nursery leave record with photos. */
  getPigChildOutDetail: getAt<PigChildOutRecord>('/api/pig-child-out/detail/'),
}
