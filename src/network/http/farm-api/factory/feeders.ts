import { get, nothing, post, postForm, put } from '../operations'
import type { FeederHost, HostQuery } from '../feeder/hosts.types'
import type { Page } from '../types'

export default {
  /** Page of feeder hosts. */
  getFeederHostList: get<Page<FeederHost>, HostQuery>('/api/feeder_host_device/list'),
  /** One feeder host by its name. */
  getFeederHostDetail: get<FeederHost, { hostDeviceAlias: string }>('/api/feeder_host_device/get'),
  /** Unbind a feeder host. Sends `hostDeviceNo`. */
  unbindFeederHost: postForm('/api/feeder_host_device/unbind'),
  /** Reset a feeder host to its factory state. Sends `hostDeviceNo`. */
  resetFeederHost: postForm('/api/feeder_host_device/init'),
  /** Force-unbind a feeder host from its farm. */
  forceUnbindFeeder: postForm<unknown, { hostDeviceAlias: string }>('/api/feeder_host_device/force_unbind'),
  /** Highest feeder number given this month. */
  getFeederMaxNumber: get('/api/feeder_number_v1/current_month'),
  /**
   * Give a feeder its number. Sends `hostDeviceNo`, `deviceYear`, `deviceMonth`, `deviceNumber`,
   * `concatenatedDeviceNumber`.
   */
  saveFeederNumber: postForm('/api/feeder_number_v1/number_save'),
  /**
   * Feeders under weight check. Sends `hostDeviceNo`, `deviceNo`, `pageNum`, `pageSize`, `startTime`,
   * `endTime`.
   */
  getFeederCheckWeightList: get('/api/feeder_v1/check_device'),
  /** Run the weight check of a feeder. Sends `hostDeviceNo`, `deviceNo`. */
  saveFeederCheckWeight: post('/api/feeder_v1/check_weight'),
  /**
   * Feeders under tare setting. Sends `hostDeviceNo`, `deviceNo`, `pageNum`, `pageSize`, `startTime`,
   * `endTime`.
   */
  getFeederRemovePeelList: get('/api/feeder_v1/peel_device'),
  /** Set the tare of a feeder. Sends `hostDeviceNo`, `deviceNo`. */
  saveFeederRemovePeel: post('/api/feeder_v1/remove_peel'),
  /**
   * Feeders under quality testing. Sends `hostDeviceNo`, `deviceNo`, `pageNum`, `pageSize`, `startTime`,
   * `endTime`.
   */
  getFeederQualityList: get('/api/feeder_quality_v1/quality_device'),
  /** Quality-test details. Sends the same filters. */
  getFeederQualityRecord: get('/api/feeder_quality_v1/detail'),
  /** Quality test: send the pig state to the feeders (toast "上传成功"). */
  saveFeederPigStatus: post('/api/feeder_quality_v1/sync_pig', nothing),
  /** Quality test: dispense feed (toast "下料成功"). */
  saveFeederFeed: post('/api/feeder_quality_v1/feed', nothing),
  /** Quality test: clear feed (toast "清料成功"). */
  saveFeederClearFeed: post('/api/feeder_quality_v1/clear_feed', nothing),
  /** Record the quality-test conclusion of a feeder. Sends `deviceNo`, `quality`, `qualityFailReason`. */
  passFeederQuality: put('/api/feeder_quality_v1/conclusion'),
  /** Record the ageing-test conclusion of a feeder. Sends `deviceNo`, `quality`, `agingFailReason`. */
  passFeederAging: post('/api/feeder_aging_v1/conclusion'),
  /**
   * Ageing-test details. Sends `hostDeviceNo`, `deviceNo`, `pageNum`, `pageSize`, `startTime`, `endTime`.
   */
  getFeederAgingRecord: postForm('/api/feeder_aging_v1/detail'),
}
