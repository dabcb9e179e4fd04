// All that differs between the factory's tests of feed towers, silos and lidded towers.
import { statusTopic, type LiveFamily, type Vitals } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { TopicTemplate } from '@/network/mqtt/topics'
import type { PagePath } from '@/runtime'

/** What keeps a test's list current. */
export interface BenchTopics {
  /** Says that the list has changed. */
  listTopic: TopicTemplate
  watchStatus: LiveFamily['watchStatus']
}

type Api = typeof farmApi

interface TestedFamily {
  /** What the set-up calls the family. */
  deviceType: string
  /** What the point-cloud page calls the record's id. */
  cloudKey: string
  hasLid?: boolean
  quality: BenchTopics & {
    page: PagePath
    historyPage: PagePath
    list: Api['getQualityList']
    start: Api['startTowerBatchCheck']
    stop: Api['stopTowerBatchCheck']
    decide: Api['isTowerQualityPass']
    release: Api['outStoreTower']
    history: Api['getCheckRecord']
  }
  aging: BenchTopics & {
    historyPage: PagePath
    list: Api['getAgingList']
    anomalies: Api['getAgingListTwo']
    start: Api['batchStartAging']
    stop: Api['stopAging']
    /** A pass releases the device from the store. */
    decide: Api['notPassAging']
    reCheck: Api['reCheckAging']
    history: Api['getAgingRecord']
  }
}

type Report = { deviceStatus?: string | number; temperature?: string | number }

const vitalsOf = ({ deviceStatus, temperature }: Report): Vitals => ({
  deviceStatus: deviceStatus?.toString(),
  temperature,
})

export type FamilyName = 'tower' | 'silo' | 'towerPro'

export const FAMILIES: Record<FamilyName, TestedFamily> = {
  tower: {
    deviceType: 'tower',
    cloudKey: 'towerId',
    quality: {
      page: '/tools/pages/tower/quality-testing/index',
      historyPage: '/tools/pages/tower/quality-testing/record',
      list: farmApi.getQualityList,
      start: farmApi.startTowerBatchCheck,
      stop: farmApi.stopTowerBatchCheck,
      decide: farmApi.isTowerQualityPass,
      release: farmApi.outStoreTower,
      history: farmApi.getCheckRecord,
      listTopic: '/tower/TOWER_QUALITY_LIST',
      watchStatus: statusTopic('/tower/$deviceNo/STATUS', (frame) => ({
        deviceStatus: frame.deviceStatusStr,
        temperature: frame.towerTemperatureStr,
      })),
    },
    aging: {
      historyPage: '/tools/pages/tower/aging-detection/record',
      list: farmApi.getAgingList,
      anomalies: farmApi.getAgingListTwo,
      start: farmApi.batchStartAging,
      stop: farmApi.stopAging,
      decide: farmApi.notPassAging,
      reCheck: farmApi.reCheckAging,
      history: farmApi.getAgingRecord,
      listTopic: '/tower/TOWER_AGING_LIST',
      watchStatus: statusTopic('/tower/$deviceNo/REFRESH', vitalsOf),
    },
  },

  silo: {
    deviceType: 'feed_silo',
    cloudKey: 'granaryId',
    quality: {
      page: '/tools/pages/feed-silo/quality-testing/index',
      historyPage: '/tools/pages/feed-silo/quality-testing/record',
      list: farmApi.getFeedSiloQualityList,
      start: farmApi.startFeedSiloBatchCheckAA,
      stop: farmApi.stopFeedSiloBatchCheck,
      decide: farmApi.isFeedSiloQualityPass,
      release: farmApi.outStoreFeedSilo,
      history: farmApi.getFeedSiloCheckRecord,
      listTopic: 'granary/GRANARY_QUALITY_LIST',
      watchStatus: statusTopic('granary/$deviceNo/REFRESH', vitalsOf),
    },
    aging: {
      historyPage: '/tools/pages/feed-silo/aging-detection/record',
      list: farmApi.getFeedSiloAgingList,
      anomalies: farmApi.getFeedSiloAgingListTwo,
      start: farmApi.startFeedSiloBatchCheck,
      stop: farmApi.stopFeedSiloAging,
      decide: farmApi.outStoreAndNotPassFeedSiloAging,
      reCheck: farmApi.reCheckFeedSiloAging,
      history: farmApi.getFeedSiloAgingRecord,
      listTopic: 'granary/GRANARY_AGING_LIST',
      watchStatus: statusTopic('granary/$deviceNo/STATUS', vitalsOf),
    },
  },

  towerPro: {
    deviceType: 'tower_pro',
    cloudKey: 'towerProId',
    hasLid: true,
    quality: {
      page: '/tools/pages/tower-pro/quality-testing/index',
      historyPage: '/tools/pages/tower-pro/quality-testing/record',
      list: farmApi.getTowerProQualityList,
      start: farmApi.startTowerProBatchCheck,
      stop: farmApi.doTowerProMeasureFeedResidueStop,
      decide: farmApi.notPassTowerPro,
      release: farmApi.outStoreTowerProAging,
      history: farmApi.getTowerProCheckRecord,
      listTopic: 'towerPro/TOWERPRO_QUALITY_LIST',
      watchStatus: statusTopic('towerPro/$deviceNo/STATUS', vitalsOf),
    },
    aging: {
      historyPage: '/tools/pages/tower-pro/aging-detection/record',
      list: farmApi.getProAgingList,
      anomalies: farmApi.getProAgingRecordTwo,
      start: farmApi.startTowerProAging,
      stop: farmApi.stopTowerProAging,
      decide: farmApi.outStoreAndNotPassTowerProAging,
      reCheck: farmApi.reCheckTowerProAging,
      history: farmApi.getProAgingRecord,
      listTopic: 'towerPro/TOWERPRO_AGING_LIST',
      watchStatus: statusTopic('towerPro/$deviceNo/STATUS', vitalsOf),
    },
  },
}
