import { PigStatus, PresenceStatus } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import { fixed, get, getAt, post, postForm, reading, repeatable } from '../operations'
import type { PigBreeding } from '../production/herd.types'
import type { Page, PageAndSize } from '../types'
import type * as Hosts from './hosts.types'
import type * as Feeding from './feeding.types'

export default {
  /** Online and total feeder counts. */
  getOnlineTotalData: get<Hosts.FeederOnlineTotal>('/api/feeder_v1/online_total'),
  /** Feed data of the period. */
  getDeviceDataWithRange: get<Hosts.FeederDataAnalysis, { dateRange: Hosts.DateRange }>(
    '/api/feeder_v1/data_analysis',
  ),
  /** Houses of the customer-firm variant. */
  getHouseqz_lists: reading.post<Hosts.FeederHouse[]>('/api/house/qz_lists?type=500286'),
  /** Feed and water totals of all hosts. */
  getFeederHostDeviceData: get<Hosts.HostDataSum>('/api/feeder_host_device/data_sum?pigHouseId='),
  /** Page of the feeders of a host (rows in `list`). */
  getFeederHostDeviceDetail: get<Page<Hosts.SlaveFeeder>, Hosts.FeederQuery>('/api/feeder_v1/list'),
  /** Bind a provisioned host to a house. */
  doBindFeederHostDevice: postForm<unknown, Hosts.HostNaming & { deviceSource: number }>(
    '/api/feeder_host_device/bind',
  ),
  /** Record the host's network mode (provisioning). Answers its serial number. */
  doFeederSetNetMode: repeatable.postForm<string, Hosts.HostKey & { netMode: string }>(
    '/api/feeder_host_device/switch_network',
  ),
  /** Rename a host. */
  updateAlias: repeatable.postForm<unknown, Hosts.HostNaming>('/api/feeder_host_device/update_alias'),
  /** Unbind a host. */
  doFeederHostDeviceUnbind: repeatable.postForm<unknown, Hosts.HostKey>('/api/feeder_host_device/unbind'),
  /** Interrupt feeding and restart the feeders of hosts. */
  doFeederHostDeviceBrokenFeeder: repeatable.postForm<unknown, { hostDeviceNos: string }>(
    '/api/feeder_host_device/restart_feeder',
  ),
  /** Number of unread alerts of a host. */
  getWarnCount: get<number, Hosts.HostKey>('/api/feeder_alerts_v1/count'),
  /** Page of alerts. */
  getWarnList: get<Page<Hosts.FeederAlert>, PageAndSize & Hosts.HostKey>('/api/feeder_alerts_v1/list'),
  /** Mark the host's alerts as read. */
  updateWarn: repeatable.get<unknown, Hosts.HostKey>('/api/feeder_alerts_v1/update'),
  /** Bind a feeder to a pen and, optionally, a pig. */
  doFeederBindColumn: repeatable.postForm<unknown, Hosts.PenBinding>('/api/feeder_v1/bind_column'),
  /** Unbind a feeder from its pen. */
  doFeederUnbindColumn: repeatable.postForm<unknown, { deviceId: Id }>('/api/feeder_v1/unbind_column'),
  /** Start the infrared calibration of a feeder. */
  doFeederCalibration: repeatable.postForm<string, Hosts.HostKey & { deviceNo: string }>(
    '/api/feeder_v1/calibration',
  ),
  /** Enable or disable a feeder. */
  doFeederEnableDisable: repeatable.postForm<unknown, { deviceId: Id; enable: boolean }>(
    '/api/feeder_v1/enable_disable',
  ),
  /** One feeder's pen with its pig and settings. */
  getFeederFieldDetail: get<Hosts.FeederFieldDetail, Hosts.FieldKey>('/api/feeder_v1/detail'),
  /** Farrowing sows to choose for a feeder. */
  getFeederFieldDetailChosePigList: get<Hosts.FirmSow[], { keyword: string }>(
    '/api/pig/birthing/chosePig',
    fixed({ pigStatus: '502980' }),
  ),
  /** Breeding pigs to choose for a feeder. */
  getChosePigList: get<Page<PigBreeding>, PageAndSize & { earNumber: string }>(
    '/api/pig-breeding/list',
    fixed({
      presenceStatus: PresenceStatus.OnFarm,
      pigStatus: [PigStatus.Mated, PigStatus.Pregnant, PigStatus.Nursing],
    }),
  ),
  /** Farrowing data of the chosen sow. */
  getFeederFieldDetailChosePigParturition: getAt<Hosts.ChosenSow>('/api/pig-breeding/parturition/'),
  /** Save the pig and settings of a feeder's pen. */
  doSaveFeederFieldDetailChosePigParturition: repeatable.post<
    unknown,
    Hosts.FeederFieldDetail & Hosts.HostKey & { pigHouseId: Id }
  >('/api/feeder_v1/add_detail'),
  /** Unbind the pig of a feeder's pen. */
  doUnbindFeederFieldDetailChosePigParturition: repeatable.postForm<unknown, Hosts.FieldKey & { pigId: Id }>(
    '/api/house/unbind_pig',
  ),
  /** Pigs bound to the feeders of a host. */
  getFeederHostUnBindPigList: get<Hosts.BoundPig[], Hosts.HostKey>('/api/feeder_v1/unbind_pig_list'),
  /** Unbind several pigs from their feeders. */
  doUnbindFeederHostPigs: repeatable.postForm<unknown, { deviceNos: string }>('/api/house/batch_unbind_pig'),
  /** Feeders whose feed can be cleared. */
  getFeederHostClearDeviceList: get<Page<Hosts.ClearableFeeder>, Hosts.HostPenQuery>(
    '/api/feeder_v1/clear_device',
  ),
  /** Clear the feed of several feeders. */
  doFeederHostClearDevice: post<unknown, Hosts.HostKey & { deviceNos: string[] }>(
    '/api/feeder_v1/batch_clean_feed',
  ),
  /** Clearing history by date. */
  getFeederHostClearDeviceHistory: get<Page<Hosts.Clearing>, PageAndSize & Hosts.HostKey>(
    '/api/feeder_clear_detail_v1/list_date',
  ),
  /** Feeders for manual feeding. */
  getManualFeedingDeviceList: get<
    Page<Hosts.SlaveFeeder>,
    PageAndSize & { pigHouseId?: Id; position: string }
  >('/api/feeder_v1/device'),
  /** Feed chosen feeders by hand. */
  doFeederHostAddMateriaList: post<unknown, Feeding.ManualFeeding>('/api/feeder_v1/manual_blank'),
  /** Page of manual feeding runs. */
  getqz_ManualFeedingHistory: get<Page<Feeding.FarrowingManualFeedingRun>, PageAndSize>(
    '/api/feeder_v1/record',
  ),
  /** Result per feeder of one run. */
  getqz_ManualFeedingHistoryDetail: get<
    Page<Feeding.FarrowingManualFeedingResult>,
    PageAndSize & { manualBlankId?: Id }
  >('/api/feeder_v1/record_detail'),
  /** Timed feeding rows of the feeders of a house. */
  getFeederTimers_v1: get<Page<Feeding.FeederTimerRow>, { pigHouseId: Id }>(
    '/api/feeder_timers_v1/feeder',
    fixed({ page: 1, size: 10, type: 0 }),
  ),
  /** Save all of a house's feeding times. The shares of those switched on add up to 100. */
  doSaveFeederRecord: post<unknown, Feeding.SavedTimer[]>('/api/feeder_timers_v1/unified_sub'),
}
