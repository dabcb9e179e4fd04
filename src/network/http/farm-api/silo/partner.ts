import { defaults, get, nothing, post } from '../operations'

export default {
  /**
   * Page of the partner's silos (rows in `rows`); the first page is joined with `getVelmarGranaryTotal`.
   * Sends `pageNum`, `pageSize`, `tankName` (the name defaults to empty text).
   */
  getVelmarGranaryList: get('/api/velmar_granary', defaults({ tankName: '' })),
  /** Totals of the partner's silos. */
  getVelmarGranaryTotal: get('/api/velmar_granary/total', nothing),
  /** Save the partner silos' display order. Sends a list: silo ids in display order. */
  saveVelmarSort: post('/api/velmar_granary/saveOrderNum'),
  /** Basic data of one partner silo. Sends `id`. */
  velmarBaseData: get('/api/velmar_granary/base_data'),
  /** Page of measurement logs of a partner silo. Sends `pageNum`, `pageSize`, `tankId`, `time`, `type`. */
  velmarGranaryLog: get('/api/velmar_granary_log'),
}
