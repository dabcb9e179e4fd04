import type { Id } from '@/common/values'
import { get } from '../operations'
import type { TimeRange } from './home'

export interface FatteningStock {
  total?: number
  /** `dayAge` names a bracket of ages. */
  dayAgeSta?: { dayAge: string; total: number }[] | null
}

export interface AddedStock {
  total?: number | null
  /** The change against the period before, in per cent. */
  qoq?: number | null
  matingTotal?: number
  buyTotal?: number
  transferIntoTotal?: number
}

export interface ComparedPeriods {
  startDay: string
  endDay: string
  preStartDay: string
  preEndDay: string
}

export interface Sales {
  number?: number
  avgWeight?: number
  /** In yuan. */
  avgPrice?: number
}

/** Deaths, culls and other losses. */
export interface Losses {
  fzsw?: number
  fztt?: number
  fzqt?: number
}

/** An empty id asks for all houses. */
type HouseRange = TimeRange & { pigHouseId: Id }

export default {
  /** Fattening stock figures of the chosen houses. */
  getPigStock: get<FatteningStock, { pigHouseIds: Id }>('/api/index/pig-pork/sta/stock'),
  /** Pigs added in a period and in the period before. */
  getPigAdd: get<AddedStock, ComparedPeriods>('/api/index/pig-pork/sta/add'),
  /** Sales of a period with the average price. */
  getOutCol: get<Sales, TimeRange>('/api/index/pig-pork/sta/outCol'),
  /** Pigs due for sale this month or next month. */
  getWaitOutCol: get<{ total?: number; groupTotal?: number }, TimeRange>(
    '/api/index/pig-pork/sta/waitOutCol',
  ),
  /** Monthly sales over the last months. */
  getHistoryOutCol: get<{ dateTime: string; number: number }[], TimeRange>(
    '/api/index/pig-pork/sta/outCol/his',
  ),
  /** Losses of a period. */
  getDead: get<Losses & { rate?: number }, HouseRange>('/api/index/pig-pork/sta/dead'),
  /** Losses by month. */
  getHistoryDead: get<(Losses & { month: string })[], HouseRange>('/api/index/pig-pork/sta/dead/his'),
}
