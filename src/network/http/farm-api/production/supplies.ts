import type { Id } from '@/common/values'
import { get, getAt, post } from '../operations'
import type { Page, Paging } from '../types'
import type { StockedItem } from './settings.types'
import type {
  SuppliesForm,
  SuppliesItem,
  SuppliesQuery,
  SuppliesSubForm,
  SuppliesSubRecord,
} from './supplies.types'

export default {
  /** Goods of the warehouse for the goods pickers. */
  getSuppliesList: get<Page<StockedItem>, Paging & { name?: string; queryExistNum?: Id | boolean }>(
    '/api/supplies/listed',
  ),
  /** Page of goods-in records. */
  getSuppliesAddList: get<Page<SuppliesItem>, SuppliesQuery>('/api/suppliesAdd/list'),
  /** Record goods in. */
  doAddSuppliesAdd: post<unknown, SuppliesForm>('/api/suppliesAdd'),
  /** One goods-in record. */
  getSuppliesDetail: getAt<SuppliesItem>('/api/suppliesAdd/'),
  /** Receipts, each with what is left of it as `num`. `queryExistNum` leaves out those that are used up. */
  getGoodsRecordInList: get<SuppliesItem[], Paging & { name?: string; queryExistNum?: 1 }>(
    '/api/suppliesAdd/listed',
  ),
  /** Page of goods-out records. */
  getSuppliesSubList: get<Page<SuppliesSubRecord>, SuppliesQuery>('/api/suppliesSub/list'),
  /** Record goods out. */
  doAddSuppliesSub: post<unknown, SuppliesSubForm>('/api/suppliesSub'),
  /** One goods-out record. */
  getSuppliesSubDetail: getAt<SuppliesSubRecord>('/api/suppliesSub/'),
}
