import { get, getAt, post, postForm } from '../operations'

export default {
  /** Page of nursery groups. Sends `page`, `size`, `pigGroupName`. */
  getPigChildList: get('/api/pig-child/list'),
  /** Totals of that list. Sends `pigGroupName`. */
  getPigChildSum: get('/api/pig-child/pigChildSum'),
  /**
   * Page of group changes. Sends `pageNum`, `pageSize`, `outGroupName`, `inGroupName`, `startTime`,
   * `endTime`.
   */
  getPigChildTurnGroup: get('/api/pigChildTurnGroup/list'),
  /**
   * Move piglets to another group. Sends `outGroupId`, `inGroupId`, `number`, `turnDate`, `operatorId`,
   * `remark`.
   */
  doPigChildTurnGroup: post('/api/pigChildTurnGroup/turnGroup'),
  /** Page of house transfers. Sends `pageNum`, `pageSize`, `pigGroupName`, `startTime`, `endTime`. */
  getPigChildTurnHouse: get('/api/pig-child-transfer-house'),
  /**
   * Move a group to another house. Sends `pigGroupId`, `inHouseId`, `inHouseColumnsId`, `num`,
   * `transferDate`, `operatorId`, `remark`.
   */
  doPigChildTurnHouse: post('/api/pig-child-transfer-house'),
  /**
   * Page of transfers to fattening. Sends `pageNum`, `pageSize`, `childGroup`, `fatGroup`, `startTime`,
   * `endTime`.
   */
  getPigChildToFat: postForm('/api/pig-child-to_fat/list'),
  /**
   * Move nursery pigs into a fattening group. Sends `childGroupId`, `fatGroupId`, `fatGroupName`,
   * `fatHouseId`, `fatHouseColumnsId`, `fatDate`, `number`, `weight`, `price`, `variety`, `operatorId`,
   * `remark`.
   */
  doPigChildToFat: post('/api/pig-child-to_fat/add'),
  /**
   * Page of nursery entries. Sends `pageNum`, `pageSize`, `pigGroupName`, `pigHouseId`, `inType`,
   * `startTime`, `endTime`.
   */
  getPigChildIn: postForm('/api/pig-child-in/list'),
  /**
   * Enter nursery pigs. Sends `inType`, `inDate`, `pigGroupId`, `pigGroupName`, `pigHouseId`,
   * `pigHouseColumnsId`, `number`, `dayAge`, `weight`, `price`, `operatorId`, `remark`.
   */
  doPigChildIn: post('/api/pig-child-in/add'),
  /**
   * Page of nursery leave records. Sends `pageNum`, `pageSize`, `pigGroupName`, `pigHouseId`, `outType`,
   * `startTime`, `endTime`.
   */
  getPigChildOut: postForm('/api/pig-child-out/list'),
  /**
   * Record nursery pigs leaving. Sends `outType`, `deathCause`, `outDate`, `outDayAge`, `pigGroupId`,
   * `pigGroupName`, `pigHouseId`, `pigHouseColumnsId`, `number`, `weight`, `price`, `fileList`,
   * `operatorId`, `remark`.
   */
  doPigChildOut: post('/api/pig-child-out/add'),
  /** One nursery leave record. */
  getPigChildOutDetail: getAt('/api/pig-child-out/detail/'),
}
