import { adding, get, nothing, post, postForm, reading, repeatable } from '../operations'
import type { FeederHost, HostKey, HostQuery } from '../feeder/hosts.types'
import type { Page } from '../types'
import type * as Factory from './factory.types'

export default {
  /** Page of feeder hosts. */
  getFeederHostList: get<Page<FeederHost>, HostQuery>('/api/feeder_host_device/list'),
  /** One feeder host by its name. */
  getFeederHostDetail: get<FeederHost, { hostDeviceAlias: string }>('/api/feeder_host_device/get'),
  /** Unbind a feeder host. */
  unbindFeederHost: repeatable.postForm<unknown, HostKey>('/api/feeder_host_device/unbind'),
  /** Reset a feeder host to its factory state. */
  resetFeederHost: repeatable.postForm<unknown, HostKey>('/api/feeder_host_device/init'),
  /** Force-unbind a feeder host from its farm. */
  forceUnbindFeeder: repeatable.postForm<unknown, { hostDeviceAlias: string }>(
    '/api/feeder_host_device/force_unbind',
  ),
  /** This month's automatic feeder number, with its leading zeros. */
  getFeederMaxNumber: get<string>('/api/feeder_number_v1/current_month'),
  /** Give a feeder its number. */
  saveFeederNumber: postForm<unknown, Factory.FeederNumber>('/api/feeder_number_v1/number_save'),
  /** Feeders under weight check. */
  getFeederCheckWeightList: get<Page<Factory.ScaleFeeder>, Factory.ScaleQuery>('/api/feeder_v1/check_device'),
  /** Run the weight check of a feeder. */
  saveFeederCheckWeight: repeatable.post<unknown, Factory.ScaleOrder>('/api/feeder_v1/check_weight'),
  /** Feeders under tare setting. */
  getFeederRemovePeelList: get<Page<Factory.ScaleFeeder>, Factory.ScaleQuery>('/api/feeder_v1/peel_device'),
  /** Set the tare of a feeder. */
  saveFeederRemovePeel: repeatable.post<unknown, Factory.ScaleOrder>('/api/feeder_v1/remove_peel'),
  /** Feeders under quality testing. */
  getFeederQualityList: get<Page<Factory.TestedFeeder>, Factory.FeederTestQuery>(
    '/api/feeder_quality_v1/quality_device',
  ),
  /** Quality-test details. */
  getFeederQualityRecord: get<Page<Factory.TestedFeeder>, Factory.FeederTestQuery>(
    '/api/feeder_quality_v1/detail',
  ),
  /** Quality test: send the pig state to the feeders. */
  saveFeederPigStatus: repeatable.post<unknown>('/api/feeder_quality_v1/sync_pig', nothing),
  /** Quality test: dispense feed. */
  saveFeederFeed: post<unknown>('/api/feeder_quality_v1/feed', nothing),
  /** Quality test: clear feed. */
  saveFeederClearFeed: post<unknown>('/api/feeder_quality_v1/clear_feed', nothing),
  /** Record the quality-test conclusion of a feeder. */
  passFeederQuality: adding.put<unknown, Factory.Conclusion & { qualityFailReason: string }>(
    '/api/feeder_quality_v1/conclusion',
  ),
  /** Record the ageing-test conclusion of a feeder. */
  passFeederAging: post<unknown, Factory.Conclusion & { agingFailReason: string }>(
    '/api/feeder_aging_v1/conclusion',
  ),
  /** Ageing-test details. */
  getFeederAgingRecord: reading.postForm<Page<Factory.TestedFeeder>, Factory.FeederTestQuery>(
    '/api/feeder_aging_v1/detail',
  ),
  /** Feeders under ageing test. */
  getFeederAgingList: get<Page<Factory.TestedFeeder>, Factory.FeederTestQuery>(
    '/api/feeder_aging_v1/aging_device',
  ),
}
