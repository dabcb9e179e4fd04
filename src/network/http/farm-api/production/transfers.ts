import { get, post, postAt, postForm } from '../operations'

export default {
  /** Page of transfer records. Sends `page`, `size`. */
  getTransferPigRecord: postForm('/api/transfer/transferPigRecord'),
  /** Pigs of one transfer record. Sends `transferId`. */
  getTransferPigDetail: postForm('/api/transfer/transferPigDetailRecord'),
  /** Move pigs into the house of that id. Sends a list of one record: `pigs` (ids of the pigs). */
  doBatchTransferPig: postAt('/api/transfer/transferPig/'),
  /** Move pigs into pens of a house. Sends `inHouseId`, `details` (list of `pigId`, `colId`). */
  doBatchTransferPigColumns: post('/api/transfer/transferPigColumns'),
  /** Move pigs from pen to pen. Sends a list of `pigId`, `colId`. */
  transferPigColumnsByCol: post('/api/transfer/transferPigColumnsByCol'),
  /** Tree of house types, houses and pens with the pig in each pen. */
  getColTree: get('/api/house/colTree'),
  /** Page of backfat measurements. Sends `pageNum`, `pageSize`, `earNumber`, `startTime`, `endTime`. */
  getBackFatRecord: get('/api/back_fat_record/page'),
  /**
   * Save backfat measurements of a house. Sends `pigHouseId`, `measureTime`, `operatorId`,
   * `backFatDetailList`.
   */
  doAddBackFatRecord: post('/api/back_fat_record/add'),
  /**
   * Page of transfers to another farm. Sends `pageNum`, `pageSize`, `earNumber`, `startChangeFarmTime`,
   * `endChangeFarmTime`.
   */
  transferFarmList: get('/api/pig-breeding-change-farm/event'),
  /**
   * Move breeding pigs to another farm. Sends `inFarmId`, `inHouseId`, `inHouseStr`, `changeFarmTime`,
   * `field` (1 = choose pens), `rules` (1 = first pen, 2 = a pen per pig), `firstColId`, `firstColCode`,
   * `list` (the pigs, each with its chosen pen), `operatorId`, `remark`.
   */
  transferFarmAdd: post('/api/pig-breeding-change-farm'),
}
