import type { Component } from 'vue'
import IconHost from '~icons/mdi/router-network'
import IconTower from '~icons/mdi/silo'
import IconSilo from '~icons/mdi/storage-tank'
import { farmApi } from '@/network/http/farm-api'
import type { DeviceRecord } from '@/network/http/farm-api/devices.types'
import type { Binding, BoundRecord, NetMode } from '@/network/http/farm-api/tower/provisioning'
import { joinFarmRequests, type FarmResult, type RepeatableResult } from '@/network/http/farm-result'
import type { TopicTemplate } from '@/network/mqtt/topics'
import type { PagePath } from '@/runtime'

/** What is fitted to a device or not, as the installer tells the platform after binding. */
export interface Fitting {
  label: string
  load(towerId: string): Promise<FarmResult<boolean>>
  save(towerId: string, fitted: 0 | 1): Promise<RepeatableResult>
}

/** The farm records that a family's devices are mounted on: towers, lidded towers or silos. */
export interface RecordKind {
  naming: { title: string; label: string; maxLength: number; placeholder: string }
  bind(binding: Binding): Promise<FarmResult<BoundRecord>>
  /** The factory's binding. */
  checkBind(binding: Binding): Promise<FarmResult<BoundRecord>>
  find(towerId: string): Promise<FarmResult<Pick<DeviceRecord, 'name' | 'deviceNo'>>>
  /** The binding page moves on without showing its own success. */
  skipsSuccess?: boolean
  /** Records without one show their daily measurement times instead. */
  fitting?: Fitting
  listPage: PagePath
  listTitle: string
  detailPage: PagePath
}

export interface SetUpFamily {
  icon: Component
  /** Tells the help page which device to draw. */
  helpPicture: string
  /** A device belongs to the family when its advertised name holds one of these. */
  scanServices: string[]
  /** The first towers are told nothing, and answer with their number as bare text. */
  speaksBareText?: boolean
  setNetMode(mode: NetMode): Promise<FarmResult>
  statusTopic: TopicTemplate
  /** Where a device that has no record yet is named. */
  namingPage: PagePath
  /** Feeder hosts have none: the feeder pages bind them to a house. */
  record?: RecordKind
}

const TOWER_NAMING = { title: '绑定料塔', label: '料塔名称', maxLength: 8, placeholder: '例:配怀一' }

const tower: SetUpFamily = {
  icon: IconTower,
  helpPicture: '/connect_device/static/FAQ_device.png',
  scanServices: ['A_QV'],
  setNetMode: farmApi.doTowerSetNetMode,
  statusTopic: '/tower/$deviceNo/STATUS',
  namingPage: '/connect_device/pages/bind-tower',
  record: {
    naming: TOWER_NAMING,
    bind: farmApi.doBindTower,
    checkBind: farmApi.doCheckBindTower,
    find: (towerId) => farmApi.getTowerDetail({ towerId }),
    listPage: '/tower/pages/tower/tower',
    listTitle: '料塔',
    detailPage: '/tower/pages/tower-detail/detail',
  },
}

const towerPro: SetUpFamily = {
  ...tower,
  scanServices: ['T_QV', 'T_WG'],
  setNetMode: farmApi.doTowerProSetNetMode,
  statusTopic: 'towerPro/$deviceNo/STATUS',
  record: {
    naming: TOWER_NAMING,
    bind: farmApi.doTowerProBind,
    checkBind: farmApi.doCheckBindTowerPro,
    find: (towerId) => farmApi.getTowerProDetail({ towerId }),
    fitting: {
      label: '设备是否有自动推杆',
      async load(towerId) {
        const { data, ...result } = await joinFarmRequests([
          farmApi.getTowerProDetail({ towerId }),
          farmApi.getTaskTowerProTimes({ towerId }),
        ])
        return { ...result, data: Number(data?.[0]?.cover) === 1 }
      },
      save: (towerId, cover) => farmApi.doTowerProSaveCover({ towerId, cover }),
    },
    listPage: '/feed-tower-pro/pages/feed-tower/feed-tower',
    listTitle: '料塔',
    detailPage: '/feed-tower-pro/pages/tower-detail/tower-detail',
  },
}

const silo: SetUpFamily = {
  icon: IconSilo,
  helpPicture: '/connect_device/static/FAQ_device_feed_silo.png',
  scanServices: ['G_QV', 'G_WG'],
  setNetMode: farmApi.doFeedSiloSetNetMode,
  statusTopic: 'granary/$deviceNo/STATUS',
  namingPage: '/connect_device/pages/bind-tower',
  record: {
    naming: { title: '绑定筒仓', label: '筒仓名称', maxLength: 10, placeholder: '例：原筒仓1号' },
    bind: farmApi.doGranaryBind,
    checkBind: farmApi.doCheckBindGranary,
    find: (towerId) => farmApi.getGranaryDetail({ towerId }),
    skipsSuccess: true,
    fitting: {
      label: '是否有加热模块',
      async load(towerId) {
        const { data, ...result } = await joinFarmRequests([
          farmApi.getGranaryDetail({ towerId }),
          farmApi.getTaskGranaryTimes({ towerId }),
        ])
        return { ...result, data: Number(data?.[0]?.hotModule) === 1 }
      },
      save: (towerId, hotModule) => farmApi.doGranarySaveHotModule({ towerId, hotModule }),
    },
    listPage: '/feed-silo/pages/feed-silo/feed-silo',
    listTitle: '筒仓',
    detailPage: '/feed-silo/pages/silo-detail/silo-detail',
  },
}

const feederHost: SetUpFamily = {
  icon: IconHost,
  helpPicture: '/connect_device/static/FAQ_device_feeder.png',
  scanServices: ['FMF'],
  setNetMode: ({ deviceNo, netMode }) => farmApi.doFeederSetNetMode({ hostDeviceNo: deviceNo, netMode }),
  statusTopic: 'feederPro/$deviceNo/STATUS',
  namingPage: '/feeder/pages/connect_device/bind-feeder',
}

/** By the `deviceType` that the set-up pages hand on. */
const FAMILIES = new Map<string | undefined, SetUpFamily>([
  ['tower', { ...tower, scanServices: ['QRV'], speaksBareText: true }],
  ['tower_new', tower],
  ['tower_pro', towerPro],
  ['feed_silo', silo],
  ['feeder', feederHost],
])

export const familyOf = (deviceType: string | undefined) => FAMILIES.get(deviceType)

export const familyInPicture = (picture: string | undefined) =>
  [...FAMILIES.values()].find(({ helpPicture }) => helpPicture === picture) ?? tower
