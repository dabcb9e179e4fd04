import type { Id } from '@/common/values'
import { get, post, postAt, reading } from '../operations'
import type { Page, PageAndSize, Paging, Period } from '../types'
import type {
  BackfatForm,
  BackfatRecord,
  FarmTransfer,
  FarmTransferForm,
  FarmTransferQuery,
  PenMove,
  PenMovesIntoHouse,
  PenTreeNode,
  PigTransfer,
  PigTransferDetail,
} from './transfers.types'

export default {
  /** Page of the moves within the farm. */
  getTransferPigRecord: reading.postForm<Page<PigTransfer>, PageAndSize>('/api/transfer/transferPigRecord'),
  /** One of them, with its pigs. */
  getTransferPigDetail: reading.postForm<PigTransferDetail, { transferId?: Id }>(
    '/api/transfer/transferPigDetailRecord',
  ),
  /** Move the pigs of these ids into the house of that id. */
  doBatchTransferPig: postAt<unknown, [{ pigs: Id[] }]>('/api/transfer/transferPig/'),
  /** Move pigs into pens of a house. */
  doBatchTransferPigColumns: post<unknown, PenMovesIntoHouse>('/api/transfer/transferPigColumns'),
  /** Move pigs from pen to pen. */
  transferPigColumnsByCol: post<unknown, PenMove[]>('/api/transfer/transferPigColumnsByCol'),
  /** Tree of house types, houses and pens with the pig in each pen. */
  getColTree: get<PenTreeNode[]>('/api/house/colTree'),
  /** Page of backfat measurements. */
  getBackFatRecord: get<BackfatRecord[], Paging & Period & { earNumber?: string }>(
    '/api/back_fat_record/page',
  ),
  doAddBackFatRecord: post<unknown, BackfatForm>('/api/back_fat_record/add'),
  /** Page of transfers to another farm. */
  transferFarmList: get<Page<FarmTransfer>, FarmTransferQuery>('/api/pig-breeding-change-farm/event'),
  transferFarmAdd: post<unknown, FarmTransferForm>('/api/pig-breeding-change-farm'),
}
