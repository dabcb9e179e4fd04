import { formatDateTime } from '@/common/dates'
import type { Id } from '@/common/values'
import { setUpOpener, statusTopic, type LiveFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { TowerPro } from '@/network/http/farm-api/tower-pro/towers.types'
import { navigateTo, showNotice } from '@/runtime'
import { useUserStore } from '@/store/user'

export const towerProFamily: LiveFamily = {
  noun: '料塔',
  codePrefix: 'sk_tower_',
  cloudKey: 'towerProId',
  refreshTopic: 'towerPro/$deviceNo/REFRESH',
  watchStatus: statusTopic(
    'towerPro/$deviceNo/STATUS',
    ({ network, deviceStatus, temperature, humidity, coverStatus }) => ({
      network,
      deviceStatus,
      temperature,
      humidity,
      coverStatus,
    }),
  ),
  find: (towerId) => farmApi.getTowerProDetail({ towerId }),
}

/** How a run was started, as its `startupMode` says it. */
export const RunMode = {
  manual: '手动',
  automatic: '自动',
  beforeOpening: '开盖前测量',
  afterOpening: '开盖后测量',
  afterClosing: '关盖后测量',
} as const

/** `refreshTime` comes as a date, or as a time stamp in a number or in text. */
export const readTime = (time?: Id | null) => formatDateTime(/^\d+$/.test(String(time)) ? Number(time) : time)

export const openNetworkSetUp = setUpOpener('/connect_device/pages/connect_net_newmode_page', 'tower_pro')

export const openBinding = ({ id }: { id: Id }) =>
  useUserStore().hasPermission('sk_tower_new_add')
    ? openNetworkSetUp('detail', id)
    : showNotice('提示', '您未分配新增设备权限')

export const openCalibration = ({ id, deviceNo, network }: TowerPro) =>
  navigateTo('/feed-tower-pro/pages/volume-calibration/volume-calibration', {
    towerId: id,
    towerDeviceNo: deviceNo,
    network,
  })

export const MEASUREMENT_PAGE = '/feed-tower-pro/pages/feed-residue-measure/feed-residue-measure'

export const openMeasurement = ({ id, deviceNo, network, tab }: TowerPro, type?: 'Manual' | 'Auto') =>
  navigateTo(MEASUREMENT_PAGE, { towerId: id, deviceNo, network, tab, type })

export const openLid = ({ id, deviceNo }: TowerPro, coverStatus: Id, mode?: 'AddBefore' | 'AddAfter') =>
  navigateTo('/feed-tower-pro/pages/switch-cover/switch-cover-copy', {
    towerId: id,
    deviceNo,
    coverStatus,
    mode,
  })
