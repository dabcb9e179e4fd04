import { get } from '../operations'

export default {
  /** Fattening stock figures of the chosen houses. Sends `pigHouseIds`. */
  getPigStock: get('/api/index/pig-pork/sta/stock'),
  /**
   * Pigs added in a period and in the period before. Sends `startDay`, `endDay`, `preStartDay`,
   * `preEndDay`.
   */
  getPigAdd: get('/api/index/pig-pork/sta/add'),
  /** Sales of a period with the average price. Sends `startTime`, `endTime`. */
  getOutCol: get('/api/index/pig-pork/sta/outCol'),
  /** Pigs due for sale this month or next month. Sends `startTime`, `endTime`. */
  getWaitOutCol: get('/api/index/pig-pork/sta/waitOutCol'),
  /** Monthly sales over the last months. Sends `startTime`, `endTime`. */
  getHistoryOutCol: get('/api/index/pig-pork/sta/outCol/his'),
  /** Deaths of a period. Sends `startTime`, `endTime`, `pigHouseId`. */
  getDead: get('/api/index/pig-pork/sta/dead'),
  /** Deaths by period. Sends `startTime`, `endTime`, `pigHouseId`. */
  getHistoryDead: get('/api/index/pig-pork/sta/dead/his'),
}
