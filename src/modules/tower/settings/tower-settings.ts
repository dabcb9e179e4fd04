import { hasValue, orDash } from '@/common/values'
import type { BasicInfoFamily, EditFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Figure } from '@/network/http/farm-api/devices.types'
import type { Tower } from '@/network/http/farm-api/tower/towers.types'
import { navigateTo, showNotice } from '@/runtime'
import { towerFamily } from '../family'
import { feedTypePicker } from '../feed-types/picker'

export const towerBasicInfo: BasicInfoFamily<Tower> = {
  ...towerFamily,
  load: (towerId) => farmApi.getTowerDetail({ towerId }),
  loadRadar: (deviceNo) => farmApi.getTowerDeviceDetail({ deviceNo }),
  openEdit: (id) => navigateTo('/tower/pages/tower-detail/edit-info', { id }),
  unbind: (towerId) => farmApi.doTowerUnbindDevice({ towerId }),
  reboot: (deviceNo) => farmApi.doTowerRestartDevice({ deviceNo }),
  times: {
    title: '定时任务',
    load: (towerId) => farmApi.getTowerTaskTimesList({ towerId }),
    move: ({ id }, time) => farmApi.doTowerTaskUpdateTime({ time, qrtzId: id }),
    moved: '操作成功',
  },
}

/** A tower on the edit page. A picked feed type's `density` is in another unit, so its text is kept beside it. */
export type TowerDraft = Tower & { warning: number; densityString?: Figure }

export const towerEdit: EditFamily<TowerDraft, Tower> = {
  ...towerFamily,
  load: (towerId) => farmApi.getTowerDetail({ towerId }),
  settingsOf: (tower) => ({
    ...tower,
    warning: Number(tower.warning) || 0,
    densityString: hasValue(tower.density) ? String(tower.density) : undefined,
  }),
  parts: [
    { name: '料塔规格', fields: ['capacity'] },
    {
      name: '初始饲料',
      fields: ['feedTypeId', 'feedType', 'density', 'densityString'],
      by: ['feedTypeId', 'densityString'],
      text: ({ feedType }) => feedType ?? undefined,
    },
    {
      name: '关联栋舍',
      fields: ['houseIds', 'houses'],
      by: ['houseIds'],
      text: ({ houses }) => houses ?? undefined,
    },
  ],
  nameLength: 8,
  warningLabel: '余料警戒值',
  feedLabel: '初始饲料',
  feedText: ({ feedType, density, densityString }) =>
    hasValue(feedType) ? `${feedType}    ${orDash(densityString ?? density)}kg/m³` : '',
  chooseFeed: ({ feedTypeId }) => feedTypePicker.open({ enableSelect: true, feedTypeId }),
  loadFeeds: farmApi.getFeedTypes,
  feedOf: ({ id, name, density, densityString }) => ({
    feedTypeId: id,
    feedType: name,
    density,
    densityString,
  }),
  problem({ name, houses, capacity }) {
    if (!name) return '请输入料塔名称'
    if (!houses) return '请选择关联栋舍'
    if (Number(capacity) < 0 || Number(capacity) > 100) return '请输入0-100的料塔规格'
  },
  save: ({ capacity, dataStatus, density, houseIds, id, feedType, feedTypeId, name, warning }) =>
    farmApi.doEditTowerDetail({
      // The field may have been left at "12." or "12.50".
      capacity: capacity && typeof capacity === 'string' ? String(Number(capacity)) : capacity,
      dataStatus,
      density,
      houseIds,
      id,
      feedType: feedType ?? '',
      feedTypeId: feedTypeId ?? '',
      name,
      warning,
    }),
  complain: (message) => showNotice('提示', message),
}
