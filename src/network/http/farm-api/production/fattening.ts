/*
 * Binds the HTTP endpoints for fattening groups to typed request functions, from stock and entries
 * through transfers and leaves to the reserve herd and feed intake. Each member is built by a
 * helper from `../operations`, whose type arguments fix the answer and, where given, the query or
 * body. Reads and saves are separate members, tied together by the ids that rows carry:
 * `getNotFeedList` gives a `pigPorkStockId` for each group, and `addFeed` takes a list of entries
 * with that id.
 */
import { fixed, get, getAt, post, reading } from '../operations'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type {
  FeedCandidateGroup,
  FeedFilter,
  PigFeedEntry,
  PigFeedRecord,
  PigPorkEntry,
  PigPorkEntryForm,
  PigPorkLeaveForm,
  PigPorkLeaveQuery,
  PigPorkLeaveRecord,
  PigPorkStock,
  PigPorkToReserve,
  PigPorkToReserveForm,
  PigPorkTransferGroup,
  PigPorkTransferGroupForm,
  StockQuery,
} from './fattening.types'
import type { HeadCount } from './herd.types'
import type { GroupRecordQuery, HouseTransfer, HouseTransferForm } from './nursery.types'

/**
 * `getPigPorkList` and `getPageSum` share `StockQuery`, so the sum matches the list only when both
 * get the same filter. `doAddPigPorkLeaveDetail` reads a single leave record, despite its prefix.
 * `getpigPorkToReserveEvent` is a read sent by POST; its query type has no period, as both bounds
 * are fixed to empty text.
 */
export default {
  getPigPorkList: get<Page<PigPorkStock>, StockQuery>('/api/pig-pork-stock'),
  getPageSum: get<HeadCount, StockQuery>('/api/pig-pork-stock/pageSum'),
  /** The groups that are due for sale. */
  getPigPorkWantGoOut: get<Page<PigPorkStock>, StockQuery>('/api/pig-pork-stock/wantGoOut'),

  getPigPorkEvent: get<Page<PigPorkEntry>, StockQuery>('/api/pig-pork/event'),
  doAddPigPork: post<unknown, PigPorkEntryForm>('/api/pig-pork'),

  getPigPorkTransferHouse: get<Page<HouseTransfer>, GroupRecordQuery>('/api/pig-pork-transfer-house'),
  doPigPorkTransferHouse: post<unknown, HouseTransferForm>('/api/pig-pork-transfer-house'),
  getPigPorkTransferGroup: get<
    Page<PigPorkTransferGroup>,
    Paging & Period & { outPigGroupName?: string; inPigGroupName?: string }
  >('/api/pig-pork-transfer-groups'),
  pigPorkTransferGroups: post<unknown, PigPorkTransferGroupForm>('/api/pig-pork-transfer-groups'),

  getPigPorkLeaveEvent: get<Page<PigPorkLeaveRecord>, PigPorkLeaveQuery>('/api/pig-pork-leave/event'),
  doAddPigPorkLeave: post<unknown, PigPorkLeaveForm>('/api/pig-pork-leave'),
  doAddPigPorkLeaveDetail: getAt<PigPorkLeaveRecord>('/api/pig-pork-leave/detail/'),

  getpigPorkToReserveEvent: reading.post<
    Page<PigPorkToReserve>,
    PageAndSize & { outGroupName?: string; earNumber?: string }
  >('/api/pigPorkToReserve/event', fixed({ startTime: '', endTime: '' })),
  pigPorkToReserveAdd: post<unknown, PigPorkToReserveForm>('/api/pigPorkToReserve/add'),

  getFeedList: get<Page<PigFeedRecord>, PageAndSize & FeedFilter>('/api/pig-feed-management'),
  /** The intake of all the records that match, in kg. */
  getFeedAllNum: get<number, FeedFilter>('/api/pig-feed-management/total_consumption'),
  getNotFeedList: get<Page<FeedCandidateGroup>, PageAndSize & FeedFilter & { feedTime: string }>(
    '/api/pig-feed-management/not-add',
  ),
  addFeed: post<unknown, PigFeedEntry[]>('/api/pig-feed-management/add'),
}
