import type { Id } from '@/common/values'
import { deleteAt, fixed, get, getAt, post, put, putFormAt } from '../operations'
import type { Page, Paging } from '../types'
import type { GoodsWarningConfig, NewRule, Switchable } from './settings.types'
import type { CaughtGoods, SuppliesWarning } from './warnings.types'

export default {
  /** Page of warning rules. The endpoint gets `page` and `size` too, and pages by `pageNum` all the same. */
  goodsWarningConfigList: get<Page<GoodsWarningConfig>, Paging & { name?: string }>(
    '/api/suppliesWarn/config/list',
    fixed({ page: 1, size: 20 }),
  ),
  /** Create a rule. */
  goodsWarningAdd: post<unknown, NewRule<GoodsWarningConfig>>('/api/suppliesWarn/config'),
  /** Save a rule. Sends the same record with its `id`. */
  goodsWarningEdit: put<unknown, NewRule<GoodsWarningConfig> & { id: Id }>('/api/suppliesWarn/config'),
  /** Switch a rule on or off. Sends `id`, `status` (1 on, 2 off). */
  goodsWarningEditStatus: putFormAt<unknown, Switchable>('/api/suppliesWarn/config/status/'),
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
