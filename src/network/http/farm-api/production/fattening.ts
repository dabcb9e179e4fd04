import { get, getAt, post } from '../operations'

export default {
  /**
   * Page of fattening groups in stock. Sends `page`, `size`, `pigGroupName`, `pigHouseId`, `dayAgeStart`,
   * `dayAgeEnd`.
   */
  getPigPorkList: get('/api/pig-pork-stock'),
  /** Totals of that list. Sends the same filters. */
  getPageSum: get('/api/pig-pork-stock/pageSum'),
  /**
   * Fattening groups due for sale. Sends `page`, `size`, `pigGroupName`, `pigHouseId`, `dayAgeStart`,
   * `dayAgeEnd`.
   */
  getPigPorkWantGoOut: get('/api/pig-pork-stock/wantGoOut'),
  /**
   * Page of fattening entries. Sends `page`, `size`, `pigGroupName`, `pigHouseId`, `dayAgeStart`,
   * `dayAgeEnd`.
   */
  getPigPorkEvent: get('/api/pig-pork/event'),
  /**
   * Enter fattening pigs. Sends `approachType`, `approachTime`, `birthDate`, `pigGroupName`, `pigHouseId`,
   * `pigHouseColumnsId`, `variety`, `number`, `weight`, `price`, `operatorId`, `remark`.
   */
  doAddPigPork: post('/api/pig-pork'),
  /** Page of house transfers. Sends `pageNum`, `pageSize`, `pigGroupName`, `startTime`, `endTime`. */
  getPigPorkTransferHouse: get('/api/pig-pork-transfer-house'),
  /**
   * Move a group to another house. Sends `pigGroupId`, `inHouseId`, `inHouseColumnsId`, `num`,
   * `transferDate`, `operatorId`, `remark`.
   */
  doPigPorkTransferHouse: post('/api/pig-pork-transfer-house'),
  /**
   * Page of group changes. Sends `pageNum`, `pageSize`, `outPigGroupName`, `inPigGroupName`, `startTime`,
   * `endTime`.
   */
  getPigPorkTransferGroup: get('/api/pig-pork-transfer-groups'),
  /**
   * Move pigs to another group. Sends `outPigGroupId`, `inPigGroupId`, `num`, `transferDate`,
   * `operatorId`, `remark`.
   */
  pigPorkTransferGroups: post('/api/pig-pork-transfer-groups'),
  /**
   * Page of fattening leave records. Sends `page`, `size`, `pigGroupName`, `leaveType`, `startTime`,
   * `endTime`.
   */
  getPigPorkLeaveEvent: get('/api/pig-pork-leave/event'),
  /**
   * Record fattening pigs leaving (sale, death, culling). Sends `type`, `leaveTime`, `pigGroupId`,
   * `pigHouseId`, `pigHouseColumnsId`, `number`, `weight`, `unitPrice`, `price`, `fileList`, `operatorId`,
   * `remark`.
   */
  doAddPigPorkLeave: post('/api/pig-pork-leave'),
  /** One fattening leave record with photos. */
  doAddPigPorkLeaveDetail: getAt('/api/pig-pork-leave/detail/'),
  /**
   * Page of moves into the reserve herd. Sends `page`, `size`, `earNumber`, `outGroupName`, `startTime`,
   * `endTime`.
   */
  getpigPorkToReserveEvent: post('/api/pigPorkToReserve/event'),
  /**
   * Turn fattening pigs into reserve breeding pigs. Sends `pigPorkStockId`, `type`, `variety`, `number`,
   * `num`, `itemList` (the new breeding pigs), `rule`, `firstEarNumber`, `inHouseId`, `inHouseColumnsId`,
   * `transferDate`, `operatorId`, `remark`.
   */
  pigPorkToReserveAdd: post('/api/pigPorkToReserve/add'),
  /** Page of feed-intake records. Sends `page`, `size`, `pigGroupName`, `pigHouseName`. */
  getFeedList: get('/api/pig-feed-management'),
  /** Total feed of the listed records. Sends `pigGroupName`, `pigHouseName`. */
  getFeedAllNum: get('/api/pig-feed-management/total_consumption'),
  /**
   * Groups with no feed-intake record for a day. Sends `page`, `size`, `feedTime`, `pigGroupName`,
   * `pigHouseName`.
   */
  getNotFeedList: get('/api/pig-feed-management/not-add'),
  /**
   * Save feed intake of several groups. Sends a list: `pigPorkStockId`, `actualFeedIntake`, `feedTime` per
   * group.
   */
  addFeed: post('/api/pig-feed-management/add'),
}
