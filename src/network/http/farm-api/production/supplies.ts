import type { Id } from '@/common/values'
import { get, getAt, post } from '../operations'
import type { Page, Paging } from '../types'
import type { StockedItem } from './settings.types'

export default {
  /** Goods of the warehouse for the goods pickers. */
  getSuppliesList: get<Page<StockedItem>, Paging & { name?: string; queryExistNum?: Id | boolean }>(
    '/api/supplies/listed',
  ),
  /** Page of goods-in records. Sends `pageNum`, `pageSize`, `name`, `type`, `startTime`, `endTime`. */
  getSuppliesAddList: get('/api/suppliesAdd/list'),
  /**
   * Record goods in. Sends `type`, `suppliesId`, `name`, `addNo`, `addDate`, `prodDate`, `exceDate`,
   * `num`, `unit`, `vender`, `totalMoney`, `financialBaseConfigId`, `financialBaseConfigName`, `fileList`,
   * `operateBy`, `remark`.
   */
  doAddSuppliesAdd: post('/api/suppliesAdd'),
  /** One goods-in record. */
  getSuppliesDetail: getAt('/api/suppliesAdd/'),
  /**
   * Goods-in batches with stock left, for the goods-out picker. Sends `pageNum`, `pageSize`, `name`,
   * `queryExistNum`.
   */
  getGoodsRecordInList: get('/api/suppliesAdd/listed'),
  /** Page of goods-out records. Sends `pageNum`, `pageSize`, `name`, `type`, `startTime`, `endTime`. */
  getSuppliesSubList: get('/api/suppliesSub/list'),
  /**
   * Record goods out. Sends from the chosen goods-in batch `suppliesAddId`, `addNo`, `name`, `type`,
   * `unit`, `vender`, `cost`, `numed`; from the form `subType`, `subTypeStr`, `subDate`, `num`, `site`,
   * `receiveBy`, `remark`, `fileList`, `operateBy`.
   */
  doAddSuppliesSub: post('/api/suppliesSub'),
  /** One goods-out record. */
  getSuppliesSubDetail: getAt('/api/suppliesSub/'),
}
