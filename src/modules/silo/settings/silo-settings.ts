import { hasValue } from '@/common/values'
import { asPercent, OFFLINE, type BasicInfoFamily, type EditFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Silo, SiloSettings } from '@/network/http/farm-api/silo/silos.types'
import { navigateTo, refreshList, showNotice, showToast } from '@/runtime'
import { siloFamily } from '../family'
import { densityOf, materialPicker, PICK_SCENE } from '../materials/picker'

export const siloBasicInfo: BasicInfoFamily<Silo> = {
  ...siloFamily,
  load: (towerId) => farmApi.getGranaryDetail({ towerId }),
  loadRadar: (deviceNo) => farmApi.getGranaryDeviceDetail({ deviceNo }),
  reportUnread: (message) => showNotice('提示', message),
  openEdit: (id) => navigateTo('/feed-silo/pages/basic-info/edit-info', { id }),
  unbind: (towerId) => farmApi.doGranaryUnbind({ towerId }),
  reboot: (deviceNo) => farmApi.doGranaryReboot({ deviceNo }),
  controller: {
    stateLabel: '设备网络',
    state(radar) {
      const online = !!radar?.status && radar.status !== OFFLINE
      return {
        text: radar ? (radar.status ?? OFFLINE) : '--',
        color: online ? 'var(--color-accent-text)' : 'var(--color-text-muted)',
        // A radar that has never reported can still be unbound.
        mayUnbind: !!radar && radar.status !== OFFLINE,
        mayReboot: online,
      }
    },
  },
  times: {
    title: '定时测量',
    load: (towerId) => farmApi.getTaskGranaryTimes({ towerId }),
    move: ({ id }, time) => farmApi.doTaskGranaryUpdateTime({ qrtzId: id, time }),
    moved: '修改成功',
    add: (id) => farmApi.doTaskGranary({ id }),
    remove: ({ id }) => farmApi.doTaskGranaryDelete({ id }),
  },
}

export const siloEdit: EditFamily<SiloSettings, Silo> = {
  ...siloFamily,
  load: (towerId) => farmApi.getGranaryDetail({ towerId }),
  settingsOf: ({ id, name = '', warning, feedTypeId = null, feedType, density }) => ({
    ...{ id, name, warning: asPercent(warning), feedTypeId, feedType: feedType ?? '' },
    density: hasValue(density) ? Number(density) : '',
  }),
  parts: [
    {
      name: '初始原料',
      fields: ['feedTypeId', 'feedType', 'density'],
      by: ['feedTypeId', 'density'],
      text: ({ feedType }) => feedType ?? undefined,
    },
  ],
  nameLength: 10,
  warningLabel: '库存警戒值',
  feedLabel: '初始原料',
  feedText: ({ feedTypeId, feedType, density }) =>
    feedTypeId ? `${feedType && hasValue(density) ? `${feedType} ${density}` : '--'}kg/m³` : '',
  async chooseFeed({ feedTypeId }) {
    const material = await materialPicker.open({ scene: PICK_SCENE, feedTypeId })
    // A density may have been changed in the picker.
    refreshList.emit()
    return material
  },
  loadFeeds: farmApi.getGranaryFeedTypes,
  feedOf: (material) => ({
    feedTypeId: material.id,
    feedType: material.name,
    density: densityOf(material),
  }),
  problem: ({ name }) => (name?.trim() ? undefined : '请输入筒仓名称'),
  save: farmApi.doGranarySave,
  complain: showToast,
}
