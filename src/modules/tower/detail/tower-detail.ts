import IconReport from '~icons/mdi/chart-box-outline'
import IconInfo from '~icons/mdi/cog-outline'
import IconDensity from '~icons/mdi/grain'
import IconMeasure from '~icons/mdi/radar'
import { isBound, isSet, OFFLINE, type DetailFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Tower } from '@/network/http/farm-api/tower/towers.types'
import { navigateTo, showToast, type PagePath } from '@/runtime'
import { openBinding, openCalibration, towerFamily } from '../family'

const opens = (route: PagePath) => (tower: Tower) => {
  const { id, deviceNo, network, deviceStatus } = tower
  return navigateTo(route, { towerId: id, deviceNo, network, isBind: isBound(tower), deviceStatus })
}
const openMeasurement = opens('/tower/pages/feed-residue-measure/feed-residue-measure')

export const towerDetail: DetailFamily<Tower> = {
  ...towerFamily,
  load: (towerId) => farmApi.getTowerDetail({ towerId }),
  merge(tower, { lowFeedWarning, refreshTime, residualPercentage, tab, schedule, network }) {
    Object.assign(tower, { lowFeedWarning, refreshTime, residualPercentage, tab })
    if (isSet(schedule)) tower.schedule = schedule
    if (network === OFFLINE)
      Object.assign(tower, { network, humidity: '', deviceStatus: '', temperature: '' })
  },
  reloadGap: 0,
  hint: { from: 0, until: 3000 },
  openCalibration(tower) {
    if (tower.network === OFFLINE) showToast('设备已离线！')
    return openCalibration(tower)
  },
  functions: [
    {
      name: '余料测量',
      icon: IconMeasure,
      open: (tower) => (isBound(tower) ? openMeasurement(tower) : openBinding(tower)),
    },
    { name: '报表查询', icon: IconReport, open: opens('/tower/pages/report-query/report-query') },
    { name: '基础信息', icon: IconInfo, open: opens('/tower/pages/tower-detail/basic-info') },
    {
      name: '原料密度',
      icon: IconDensity,
      code: 'feed_density',
      open: opens('/tower/pages/feed-manager/feed-manager'),
    },
  ],
}
