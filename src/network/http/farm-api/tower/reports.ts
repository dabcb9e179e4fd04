import { reading } from '../operations'
import type { Page, Paging } from '../types'
import type { ReportQuery, ReportRow, ReportTotals } from '../devices.types'

export default {
  /**
   * Rows of added and used feed of a tower. Sends `towerId`, `type`, `way`, `time`, `endTime` and paging.
   */
  doTowerReportByTime: reading.postForm<Page<ReportRow>, ReportQuery & Paging & { way: string }>(
    '/api/tower/reportByTimeList',
  ),
  /** Added and used totals of a day, month or period. */
  doTowerReportByTime1: reading.postForm<ReportTotals, ReportQuery>('/api/tower/reportByTime'),
}
