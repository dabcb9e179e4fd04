import IconClose from '~icons/mdi/archive-arrow-down'
import IconOpen from '~icons/mdi/archive-arrow-up'
import IconCards from '~icons/mdi/card-text'
import IconAdd from '~icons/mdi/plus-box'
import { PALETTE } from '@/common/palette'
import { syncObject } from '@/common/sync-object'
import { hasValue } from '@/common/values'
import type { Badge, ListFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { TowerPro } from '@/network/http/farm-api/tower-pro/towers.types'
import type { TowerFeedTotal } from '@/network/http/farm-api/devices.types'
import { navigateTo, showNotice, showToast } from '@/runtime'
import {
  openCalibration,
  openLid,
  openMeasurement,
  openNetworkSetUp,
  readTime,
  RunMode,
  towerProFamily,
} from '../family'
import { Lid } from '../lids/lid-state'
import { linkHouses } from '../settings/link-houses'

const MEASURING = PALETTE.teal

const lidBadge = (text: string, mode: 'AddBefore' | 'AddAfter'): Badge<TowerPro> => ({
  text,
  color: MEASURING,
  open: (tower) => openLid(tower, hasValue(tower.coverStatus) ? tower.coverStatus : Lid.closed, mode),
})

const openBatch = (type: 0 | 1) => navigateTo('/feed-tower-pro/pages/switch-cover/fast-cover', { type })

export const towerProList: ListFamily<TowerPro, TowerFeedTotal> = {
  ...towerProFamily,
  columns: 2,
  searchHint: '料塔名称',
  async loadPage(paging, towerProName) {
    const result = await farmApi.getTowerProListNew({ ...paging, towerProName })
    for (const tower of result.data?.list ?? []) tower.refreshTime = readTime(tower.refreshTime)
    return result
  },
  loadTotals: () => farmApi.getTowerProFeedTotal(),

  merge(tower, message) {
    syncObject(tower, message)
    tower.refreshTime = readTime(tower.refreshTime)
    // A lid's state is a name here and a number there, so it must not be converted.
    if (hasValue(message?.coverStatus)) tower.coverStatus = message.coverStatus
  },
  refresh(towers) {
    const bound = towers.filter(({ deviceNo }) => deviceNo).map(({ id }) => ({ id }))
    return bound.length ? farmApi.doTowerProRefreshTowerProData(bound) : undefined
  },

  badges: {
    UnBind: {
      text: '未绑定',
      color: PALETTE.grey,
      code: 'new_add',
      refusal: '您未分配添加设备权限',
      open: ({ id }) => openNetworkSetUp('list', id),
    },
    UnAssociation: { text: '未关联', color: PALETTE.yellow, code: 'base_info_setting', open: linkHouses },
    UnCalibration: { text: '未校准', color: PALETTE.scarlet, open: openCalibration },
    CalibrationIn: { text: '校准中', color: PALETTE.accent, open: openCalibration },
    MeasureIn: { text: '测量中', color: MEASURING, open: (tower) => openMeasurement(tower) },
    // Each of the two asks for the other's mode.
    AddBefore: lidBadge(RunMode.beforeOpening, 'AddAfter'),
    AddAfter: lidBadge(RunMode.afterClosing, 'AddBefore'),
  },
  otherBadge: { text: '正常' },
  open: ({ id, name }) => navigateTo('/feed-tower-pro/pages/tower-detail/tower-detail', { id, name }),
  removal: {
    question: '确定要删除吗?',
    send: ({ id }) => farmApi.deleteTower({ towerId: id }),
    report: ({ isOk, msg }) => (isOk ? showToast(msg) : showNotice('提示', msg)),
  },

  menu: [
    { name: '新增设备', icon: IconAdd, code: 'new_add', open: () => openNetworkSetUp('list') },
    {
      name: '信息卡',
      icon: IconCards,
      color: PALETTE.blue,
      code: 'info_card',
      open: () => navigateTo('/feed-tower-pro/pages/info-card/info-card'),
    },
    {
      name: '批量开盖',
      icon: IconOpen,
      color: PALETTE.green,
      code: 'batch_open_lids',
      open: () => openBatch(1),
    },
    {
      name: '批量关盖',
      icon: IconClose,
      color: PALETTE.indigo,
      code: 'batch_close_lids',
      open: () => openBatch(0),
    },
  ],
  measureAll: { code: 'all_measure', position: 2, start: () => farmApi.doTowerProStartAll() },
  workbenchRoute: '/feed-tower-pro/pages/workbench/workbench',
  sortType: 'towerPro',
}
