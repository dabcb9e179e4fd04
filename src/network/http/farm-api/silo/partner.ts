import type { Id } from '@/common/values'
import { defaults, get, nothing, repeatable } from '../operations'
import type { Figure } from '../devices.types'
import type { Page, Paging } from '../types'
import type { NewSiloBaseData, NewSiloLog, NewSiloRecord } from './silos.types'

export default {
  /** Page of the partner's silos (rows in `rows`); the first page is joined with `getVelmarGranaryTotal`. */
  getVelmarGranaryList: get<Page<NewSiloRecord>, Paging & { tankName?: string }>(
    '/api/velmar_granary',
    defaults({ tankName: '' }),
  ),
  /** Totals of the partner's silos. */
  getVelmarGranaryTotal: get<{ totalWeight?: Figure }>('/api/velmar_granary/total', nothing),
  /** Save the partner silos' display order. */
  saveVelmarSort: repeatable.post<unknown, Id[]>('/api/velmar_granary/saveOrderNum'),
  /** Basic data of one partner silo. */
  velmarBaseData: get<NewSiloBaseData, { id: Id }>('/api/velmar_granary/base_data'),
  /** Page of measurement logs of a partner silo. */
  velmarGranaryLog: get<Page<NewSiloLog>, Paging & { tankId: Id; time: string; type: 'day' | 'month' }>(
    '/api/velmar_granary_log',
  ),
}
