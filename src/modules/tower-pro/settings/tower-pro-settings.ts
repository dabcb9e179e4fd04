import { decimal } from '@/common/money'
import { hasValue, orDash } from '@/common/values'
import { asPercent, OFFLINE, shortened, type BasicInfoFamily, type EditFamily } from '@/device-kit'
import { feedTypePicker } from '@/modules/tower'
import { farmApi } from '@/network/http/farm-api'
import type { TowerPro, TransferTower } from '@/network/http/farm-api/tower-pro/towers.types'
import { navigateTo, showNotice, showToast } from '@/runtime'
import { towerProFamily } from '../family'
import { feedsHouses } from './link-houses'
import { feedFrom, idsOf } from './transfer-towers'

export const towerProBasicInfo: BasicInfoFamily<TowerPro> = {
  ...towerProFamily,
  load: (towerId) => farmApi.getTowerProDetail({ towerId }),
  loadRadar: (deviceNo) => farmApi.getTowerProDeviceDetail({ deviceNo }),
  reportUnread: (message) => showNotice('提示', message),
  openEdit: (id) => navigateTo('/feed-tower-pro/pages/basic-info/edit-info', { id }),
  unbind: (towerId) => farmApi.doTowerProUnbind({ towerId }),
  reboot: (deviceNo) => farmApi.doTowerProReboot({ deviceNo }),
  controller: {
    stateLabel: '设备状态',
    state: (radar) => ({
      text: radar ? radar.status || OFFLINE : '--',
      color: radar?.status ? 'var(--color-accent-text)' : 'var(--color-text-muted)',
      mayUnbind: !!radar,
      mayReboot: !!radar?.status && radar.status !== OFFLINE,
    }),
  },
  times: {
    title: '定时任务',
    load: (towerId) => farmApi.getTaskTowerProTimes({ towerId }),
    move: ({ id }, time) => farmApi.doTaskTowerProUpdateTime({ qrtzId: id, time }),
    moved: '修改成功',
    add: (id) => farmApi.doTaskTowerPro({ id }),
    remove: ({ id }) => farmApi.doTaskTowerProDelete({ id }),
    detailOf: ({ triggerTime }) => ` ${triggerTime ?? ''} `,
  },
}

/** A tower on the edit page. */
export type TowerProDraft = TowerPro & { warning: number; transferTowerPro: TransferTower[] }

const transferTowersOf = (draft: TowerProDraft) => (feedsHouses(draft) ? draft.transferTowerPro : [])

export const towerProEdit: EditFamily<TowerProDraft, TowerPro> = {
  ...towerProFamily,
  load: (towerId) => farmApi.getTowerProDetail({ towerId }),
  settingsOf({ id, name = '', warning, feedTypeId, feedType, density, houseIds, houses, transferTowerPro }) {
    return {
      ...{ id, name, feedTypeId, feedType: feedType ?? '', houseIds, houses: houses ?? '' },
      warning: asPercent(warning),
      density: hasValue(density) ? String(Number(density)) : '',
      transferTowerPro: transferTowerPro ?? [],
    }
  },
  parts: [
    {
      name: '初始饲料',
      fields: ['feedTypeId', 'feedType', 'density'],
      by: ['feedTypeId', 'density'],
      text: ({ feedType }) => feedType ?? undefined,
    },
    {
      name: '关联栋舍',
      fields: ['houseIds', 'houses'],
      by: ['houseIds'],
      text: ({ houses }) => houses ?? undefined,
    },
    { name: '关联中转料塔', fields: ['transferTowerPro'] },
  ],
  nameLength: 8,
  warningLabel: '余料警戒值',
  feedLabel: '初始饲料',
  isFeedFixed: (draft) => transferTowersOf(draft).length > 0,
  feedText(draft) {
    const drawn = feedFrom(transferTowersOf(draft))
    if (drawn) return `${orDash(drawn.feedType)}   ${drawn.density}kg/m³`
    const { feedTypeId, feedType, density } = draft
    if (!feedTypeId) return ''
    return feedType && hasValue(density) ? `${shortened(feedType, 15)}   ${Number(density)}kg/m³` : '--'
  },
  chooseFeed: ({ feedTypeId }) => feedTypePicker.open({ enableSelect: true, feedTypeId, type: 'towerPro' }),
  loadFeeds: farmApi.getFeedTypes,
  feedOf: ({ id, name, density }) => ({
    feedTypeId: id,
    feedType: name,
    // The manager keeps densities in thousandths.
    density: decimal(density).div(1000).toString(),
  }),
  problem({ name, houseIds }) {
    if (!name?.trim()) return '请输入料塔名称'
    if (!houseIds) return '请选择关联栋舍'
  },
  save(draft) {
    const { transferTowerPro: _chosen, ...settings } = draft
    const sources = transferTowersOf(draft)
    return farmApi.doTowerProSave({ ...settings, ...feedFrom(sources), towerProId: idsOf(sources) })
  },
  complain: showToast,
}
