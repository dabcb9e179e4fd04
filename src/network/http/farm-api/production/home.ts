import { download, get } from '../operations'

export default {
  /** Today's production tasks. */
  getHomeTask: get('/api/home/task'),
  /** Herd stock by pig kind (ring chart). */
  getHomeSummary: get('/api/home/summary'),
  /** Production and leave figures of today, this week and this month. */
  getHomeProduction: get('/api/home/production'),
  /** Farrowing figures of a period. Sends `startDate`, `endDate`. */
  getHomeLaborReport: get('/api/home/laborReport'),
  /** Herd count per house. Sends `pageNum`, `pageSize`. */
  getHomeHouseSummary: get('/api/home/house-summary'),
  /** The per-house herd count as a document, saved to a temporary file. */
  getHomeHouseSummaryExport: download('/api/home/house-summary-export'),
  /** Page of breeding-pig culling warnings. Sends `pageNum`, `pageSize`, `status`. */
  getPigEliminationWarning: get('/api/pig_elimination_warning/page'),
  /** Pigs of one culling warning. Sends `pageNum`, `pageSize`, `pigEliminationWarningId`. */
  getPigEliminationSecondary: get('/api/pig_elimination_warning/page-secondary'),
  /** Page of due immunisation-programme warnings. Sends `pageNum`, `pageSize`, `status`. */
  getImmuneProgramConfiguration: get('/api/immune_program_configuration/page'),
  /** Pigs or houses of one immunisation warning. Sends `pageNum`, `pageSize`, `immuneProgramId`. */
  getImmuneProgramSecondary: get('/api/immune_program_configuration/page-secondary'),
  /** Feed-intake warnings of the last seven days (fattening dashboard). Sends `startTime`, `endTime`. */
  getSevenDayWarning: get('/api/index/pig-pork/sta/warning'),
  /** Houses with feed-intake warnings in a period. Sends `startTime`, `endTime`. */
  getSevenDayWarningList: get('/admin/index/pig-pork/sta/warning'),
}
