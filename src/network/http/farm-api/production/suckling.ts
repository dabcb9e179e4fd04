import { get, getAt, post } from '../operations'

export default {
  /** Page of sows with suckling piglets. Sends `page`, `size`, `earNumber`. */
  getPiggyList: get('/api/pig-piggy'),
  /** Totals of that list. Sends `earNumber`. */
  getPagePigPiggySum: get('/api/pig-piggy/pagePigPiggySum'),
  /**
   * Page of fostering records (piglets moved between sows). Sends `pageNum`, `pageSize`, `startTime`,
   * `endTime`, `earNumberIn`, `earNumberOut`.
   */
  getPiggyTransferList: get('/api/pig-piggy/transfer-new'),
  /**
   * Save a fostering. Sends `pigEarNumberOut`, `pigEarNumberIn`, `transferNumber`, `transferDate`,
   * `operatorId`, `remark`.
   */
  doAddPiggyTransfer: post('/api/pig-piggy/transfer-new'),
  /**
   * Page of piglet leave records. Sends `pageNum`, `pageSize`, `earNumber`, `leaveType`, `startTime`,
   * `endTime`.
   */
  getPiggyLeaveList: get('/api/pig-piggy-leave/event-refactor'),
  /**
   * Record piglets leaving. Sends the leave form: `type`, `leavingReason`, `leaveTime`, the sow's ear
   * number, `number`, `weight`, `price`, `fileList`, `operatorId`, `remark` (with display texts).
   */
  doAddPiggyLeave: post('/api/pig-piggy-leave/leave-refactor'),
  /** One piglet leave record with photos. */
  getPiggyLeaveDetail: getAt('/api/pig-piggy-leave/detail/'),
}
