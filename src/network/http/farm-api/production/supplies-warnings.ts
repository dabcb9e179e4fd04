import type { Id } from '@/common/values'
import { deleteAt, get, getAt, post, put, putFormAt } from '../operations'
import type { Page, Paging } from '../types'
import type { GoodsWarningConfig } from './settings.types'
import type { CaughtGoods, SuppliesWarning } from './warnings.types'

export default {
  /** Page of warning rules. Sends `pageNum`, `pageSize`, `name`, with `page` 1 and `size` 20. */
  goodsWarningConfigList: get<Page<GoodsWarningConfig>>('/api/suppliesWarn/config/list'),
  /**
   * Create a rule. Sends `name`, `suppliesId`, `suppliesName`, `vender`, `conditionIndex`, `conditionExp`,
   * `conditionVal`, `remark`.
   */
  goodsWarningAdd: post('/api/suppliesWarn/config'),
  /** Save a rule. Sends the same record with its `id`. */
  goodsWarningEdit: put('/api/suppliesWarn/config'),
  /** Switch a rule on or off. Sends `id`, `status` (1 on, 2 off). */
  goodsWarningEditStatus: putFormAt('/api/suppliesWarn/config/status/'),
  /** One rule. */
  goodsWarningDetail: getAt<GoodsWarningConfig>('/api/suppliesWarn/config/'),
  /** Delete a rule. */
  goodsWarningDel: deleteAt('/api/suppliesWarn/config/'),
  /** Rules that have fired. */
  goodsWarningProgramList: get<Page<SuppliesWarning>, Paging>('/api/suppliesWarn/program/list'),
  /** Goods of a fired stock rule. */
  goodsWarningProgramStockList: get<Page<CaughtGoods>, Paging & { id?: Id }>(
    '/api/suppliesWarn/program/stock/list',
  ),
  /** Goods of a fired expiry rule. */
  goodsWarningProgramDateList: get<Page<CaughtGoods>, Paging & { id?: Id }>(
    '/api/suppliesWarn/program/exceDate/list',
  ),
}
