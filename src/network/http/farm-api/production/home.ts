import type { Id } from '@/common/values'
import { download, get } from '../operations'
import type { Page, Paging } from '../types'
import type {
  CullingWarning,
  DueImmunisation,
  FeedIntakeWarning,
  FlaggedPig,
  ImmuneWarning,
} from './warnings.types'

/** Two days, both included. */
export interface TimeRange {
  startTime: string
  endTime: string
}

export type TaskKey = 'mating' | 'pregnancy' | 'transfer' | 'labor' | 'weaned' | 'goOut'
export type TaskCounts = Partial<Record<TaskKey, number>>

/** Head counts by the keys of a code table, in the order in which they are shown. */
export type Counts = Record<string, number | null>

export type SummaryGroup = 'goOut' | 'mating' | 'pregnancy' | 'deadAmoy'
export type SummaryPeriod = 'day' | 'week' | 'month'

/** A period holds its total as `count`. The keys of `deadAmoy` name a leave kind and a pig kind together. */
export type ProductionSummary = Partial<Record<SummaryGroup, Partial<Record<SummaryPeriod, Counts>>>>

/** By the keys of `laborReportKeys`. */
export type LaborReport = Record<string, number | string | null>

export interface HouseSummary {
  pigHouseName: string
  houseType: number | string
  sow: number
  boar: number
  child: number
  piggy: number
  hog: number
}

/** `status` 1 asks for the rules that are switched on. */
type WarningQuery = Paging & { status: 1 }

export default {
  /** Today's production tasks. */
  getHomeTask: get<TaskCounts>('/api/home/task'),
  /** Herd stock by pig kind (ring chart). */
  getHomeSummary: get<Counts>('/api/home/summary'),
  /** Production and leave figures of today, this week and this month. */
  getHomeProduction: get<ProductionSummary>('/api/home/production'),
  /** Farrowing figures of a period. */
  getHomeLaborReport: get<LaborReport, { startDate: string; endDate: string }>('/api/home/laborReport'),
  /** Herd count per house. */
  getHomeHouseSummary: get<HouseSummary[], Paging>('/api/home/house-summary'),
  /** The per-house herd count as a document, saved to a temporary file. */
  getHomeHouseSummaryExport: download('/api/home/house-summary-export'),
  /** Page of breeding-pig culling warnings. */
  getPigEliminationWarning: get<Page<CullingWarning>, WarningQuery>('/api/pig_elimination_warning/page'),
  /** Pigs of one culling warning. */
  getPigEliminationSecondary: get<Page<FlaggedPig>, Paging & { pigEliminationWarningId?: Id }>(
    '/api/pig_elimination_warning/page-secondary',
  ),
  /** Page of due immunisation-programme warnings. */
  getImmuneProgramConfiguration: get<Page<ImmuneWarning>, WarningQuery>(
    '/api/immune_program_configuration/page',
  ),
  /** Pigs or houses of one immunisation warning. */
  getImmuneProgramSecondary: get<Page<DueImmunisation>, Paging & { immuneProgramId?: Id }>(
    '/api/immune_program_configuration/page-secondary',
  ),
  /** Feed-intake warnings of the last seven days (fattening dashboard). */
  getSevenDayWarning: get<{ pigHouseCount?: number; groupCount?: number }, TimeRange>(
    '/api/index/pig-pork/sta/warning',
  ),
  /** Houses with feed-intake warnings in a period. */
  getSevenDayWarningList: get<FeedIntakeWarning[], TimeRange>('/admin/index/pig-pork/sta/warning'),
}
