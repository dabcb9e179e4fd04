import IconCards from '~icons/mdi/card-text'
import IconAdd from '~icons/mdi/plus-box'
import { PALETTE } from '@/common/palette'
import { fullRefreshItem, type ListFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { TowerFeedTotal } from '@/network/http/farm-api/devices.types'
import type { Tower } from '@/network/http/farm-api/tower/towers.types'
import { navigateTo, showNotice, showToast } from '@/runtime'
import { openCalibration, openNetworkSetUp, towerFamily } from '../family'

export const towerList: ListFamily<Tower, TowerFeedTotal> = {
  ...towerFamily,
  columns: 2,
  searchHint: '料塔名字',
  loadPage: (paging, towerName) => farmApi.getTowerList({ ...paging, towerName }),
  loadTotals: () => farmApi.getFeedTotal(),

  holdsStatus: true,
  merge(tower, message = {}) {
    // A field that the message lacks is emptied.
    const { schedule, network, residualPercentage, tab } = message
    if (Object.keys(message).length) Object.assign(tower, { schedule, network, residualPercentage, tab })
    // A new level must not stand under the old time, or beside the old warning.
    const { refreshTime = tower.refreshTime, lowFeedWarning = tower.lowFeedWarning } = message
    Object.assign(tower, { refreshTime, lowFeedWarning })
  },
  refresh: (towers) => farmApi.doRefreshTowerStatus(towers.map(fullRefreshItem)),

  badges: {
    UnBind: {
      text: '未绑定',
      color: PALETTE.grey,
      code: 'new_add',
      open: ({ id }) => openNetworkSetUp('list', id),
    },
    UnAssociation: {
      text: '未关联',
      color: PALETTE.yellow,
      code: 'new_add',
      open: ({ id }) => navigateTo('/tower/pages/pig-buildings/pig-buildings', { from: 'tower', id }),
    },
    UnCalibration: { text: '未校准', color: PALETTE.scarlet, open: openCalibration },
    CalibrationIn: { text: '校准中', color: PALETTE.accent, open: openCalibration },
    MeasureIn: {
      text: '测量中',
      color: PALETTE.teal,
      code: 'inventory_measure',
      open: ({ id, deviceNo, network, tab }) =>
        navigateTo('/tower/pages/feed-residue-measure/feed-residue-measure', {
          towerId: id,
          deviceNo,
          network,
          tab,
        }),
    },
  },
  otherBadge: { text: '正常' },
  open: (tower) => navigateTo('/tower/pages/tower-detail/detail', { data: tower }),
  removal: {
    question: '确定要删除吗?',
    send: ({ id }) => farmApi.deleteTower1({ towerId: id }),
    report: ({ isOk, msg }) => (isOk ? showToast(msg) : showNotice('提示', msg)),
  },

  menu: [
    { name: '新增设备', icon: IconAdd, code: 'new_add', open: () => openNetworkSetUp('list') },
    {
      name: '信息卡',
      icon: IconCards,
      color: 'var(--color-info)',
      code: 'info_card',
      open: () => navigateTo('/tower/pages/tower/infocard'),
    },
  ],
  measureAll: { code: 'all_measure', start: () => farmApi.doTowerMeasureStartAll() },
  workbenchRoute: '/tower/pages/workbench/workbench',
  sortType: 'tower',
}
