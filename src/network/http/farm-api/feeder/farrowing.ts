import { PigStatus, PresenceStatus } from '@/common/farm-codes'
import { fixed, get, getAt, post, postForm } from '../operations'

export default {
  /** Online and total feeder counts. */
  getOnlineTotalData: get('/api/feeder_v1/online_total'),
  /** Feed data of the period. Sends `dateRange`. */
  getDeviceDataWithRange: get('/api/feeder_v1/data_analysis'),
  /** Houses of the customer-firm variant. */
  getHouseqz_lists: post('/api/house/qz_lists?type=500286'),
  /** Feed and water totals of all hosts. */
  getFeederHostDeviceData: get('/api/feeder_host_device/data_sum?pigHouseId='),
  /**
   * Page of the feeders of a host (rows in `list`). Sends `page`, `size`, `hostDeviceNo`, `houseId`,
   * `position`, `deviceNo`.
   */
  getFeederHostDeviceDetail: get('/api/feeder_v1/list'),
  /**
   * Bind a provisioned host to a house. Sends `hostDeviceNo`, `hostDeviceAlias`, `pigHouseId`,
   * `deviceSource`.
   */
  doBindFeederHostDevice: postForm('/api/feeder_host_device/bind'),
  /** Record the host's network mode (provisioning). Sends `hostDeviceNo`, `netMode`. */
  doFeederSetNetMode: postForm('/api/feeder_host_device/switch_network'),
  /** Rename a host. Sends `hostDeviceNo`, `hostDeviceAlias`, `pigHouseId`. */
  updateAlias: postForm('/api/feeder_host_device/update_alias'),
  /** Unbind a host. Sends `hostDeviceNo`. */
  doFeederHostDeviceUnbind: postForm('/api/feeder_host_device/unbind'),
  /** Interrupt feeding and restart the feeders of hosts. Sends `hostDeviceNos`. */
  doFeederHostDeviceBrokenFeeder: postForm('/api/feeder_host_device/restart_feeder'),
  /** Number of unread alerts of a host. Sends `hostDeviceNo`. */
  getWarnCount: get('/api/feeder_alerts_v1/count'),
  /** Page of alerts. Sends `hostDeviceNo`, `page`, `size`. */
  getWarnList: get('/api/feeder_alerts_v1/list'),
  /** Mark the host's alerts as read. Sends `hostDeviceNo`. */
  updateWarn: get('/api/feeder_alerts_v1/update'),
  /**
   * Bind a feeder to a pen and, optionally, a pig. Sends `deviceId`, `columnId`, `pigHouseId`, `pigId`,
   * `earNumber`.
   */
  doFeederBindColumn: postForm('/api/feeder_v1/bind_column'),
  /** Unbind a feeder from its pen. Sends `deviceId`. */
  doFeederUnbindColumn: postForm('/api/feeder_v1/unbind_column'),
  /** Start the infrared calibration of a feeder. Sends `deviceNo`, `hostDeviceNo`. */
  doFeederCalibration: postForm('/api/feeder_v1/calibration'),
  /** Enable or disable a feeder. Sends `deviceId`, `enable`. */
  doFeederEnableDisable: postForm('/api/feeder_v1/enable_disable'),
  /** One feeder's pen with its pig and settings. Sends `deviceId`, `columnId`. */
  getFeederFieldDetail: get('/api/feeder_v1/detail'),
  /** Farrowing sows to choose for a feeder. Sends `keyword`, `pigStatus` = "502980". */
  getFeederFieldDetailChosePigList: get('/api/pig/birthing/chosePig', fixed({ pigStatus: '502980' })),
  /**
   * Breeding pigs to choose for a feeder. Sends `page`, `size`, `presenceStatus` = 1, `pigStatus` = [2, 6,
   * 7] and the search text.
   */
  getChosePigList: get(
    '/api/pig-breeding/list',
    fixed({
      presenceStatus: PresenceStatus.OnFarm,
      pigStatus: [PigStatus.Mated, PigStatus.Pregnant, PigStatus.Nursing],
    }),
  ),
  /** Farrowing data of the chosen sow. */
  getFeederFieldDetailChosePigParturition: getAt('/api/pig-breeding/parturition/'),
  /**
   * Save the pig and settings of a feeder's pen. Sends `hostDeviceNo`, `pigHouseId`, `pigBreedId`,
   * `earNumber`, `parity`, `pigStatus`, `stage`, `statusTime`, `backFat`, `alertFeedAmount`,
   * `singleSheetFeedWeight`.
   */
  doSaveFeederFieldDetailChosePigParturition: post('/api/feeder_v1/add_detail'),
  /** Unbind the pig of a feeder's pen. Sends `deviceId`, `columnId`, `pigId`. */
  doUnbindFeederFieldDetailChosePigParturition: postForm('/api/house/unbind_pig'),
  /** Pigs bound to the feeders of a host. Sends `hostDeviceNo`. */
  getFeederHostUnBindPigList: get('/api/feeder_v1/unbind_pig_list'),
  /** Unbind several pigs from their feeders. Sends `deviceNos`. */
  doUnbindFeederHostPigs: postForm('/api/house/batch_unbind_pig'),
  /** Feeders whose feed can be cleared. Sends `page`, `size`, `hostDeviceNo`, `position`. */
  getFeederHostClearDeviceList: get('/api/feeder_v1/clear_device'),
  /** Clear the feed of several feeders. Sends `hostDeviceNo`, `deviceNos`. */
  doFeederHostClearDevice: post('/api/feeder_v1/batch_clean_feed'),
  /** Clearing history by date. Sends `page`, `size`, `hostDeviceNo`. */
  getFeederHostClearDeviceHistory: get('/api/feeder_clear_detail_v1/list_date'),
  /** Feeders for manual feeding. Sends `page`, `pigHouseId`, `position`. */
  getManualFeedingDeviceList: get('/api/feeder_v1/device'),
  /** Feed chosen feeders by hand. Sends `pigHouseId`, `deviceId` (list), `feedWeight`, `waterWeight`. */
  doFeederHostAddMateriaList: post('/api/feeder_v1/manual_blank'),
  /** Page of manual feeding runs. Sends `page`, `size`. */
  getqz_ManualFeedingHistory: get('/api/feeder_v1/record'),
  /** Result per feeder of one run. Sends `manualBlankId`. */
  getqz_ManualFeedingHistoryDetail: get('/api/feeder_v1/record_detail'),
  /**
   * Timed feeding rows of the feeders of a house. Sends `page` = 1, `size` = 10, `pigHouseId`, `type` = 0.
   */
  getFeederTimers_v1: get('/api/feeder_timers_v1/feeder', fixed({ page: 1, size: 10, type: 0 })),
  /**
   * Save timed feeding. Sends a list: the timed feeding rows (`enable`, times, `feedPercentage`); the
   * enabled rows add up to 100.
   */
  doSaveFeederRecord: post('/api/feeder_timers_v1/unified_sub'),
}
