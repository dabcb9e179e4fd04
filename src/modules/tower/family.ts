import { DeviceSource } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import { setUpOpener, statusTopic, type LiveFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Figure } from '@/network/http/farm-api/devices.types'
import type { Tower } from '@/network/http/farm-api/tower/towers.types'
import { navigateTo } from '@/runtime'

export const towerFamily: LiveFamily = {
  noun: '料塔',
  codePrefix: 'tower_',
  cloudKey: 'towerId',
  refreshTopic: '/tower/$deviceNo/REFRESH',
  watchStatus: statusTopic('/tower/$deviceNo/STATUS', (frame) => ({
    network: frame.signalStrengthStr,
    deviceStatus: frame.deviceStatusStr,
    temperature: frame.towerTemperatureStr,
    humidity: frame.humidity,
  })),
  find: (towerId) => farmApi.getTowerDetail({ towerId }),
}

/** How full a tower is drawn: in bands of ten, where anything but empty shows some feed. */
export function fillBand(percentage?: Figure): number {
  const level = Number(percentage)
  return level ? Math.min(100, Math.max(10, Math.floor(level / 10) * 10)) : 0
}

export const openNetworkSetUp = setUpOpener('/connect_device/pages/connect_net_choosemode_page', 'tower')

export const openBinding = ({ id }: { id: Id }) =>
  navigateTo('/connect_device/pages/goto-bind', { deviceId: id, deviceSource: DeviceSource.Farm })

export const openCalibration = ({ id, deviceNo, network }: Tower) =>
  navigateTo('/tower/pages/volume-calibration/volume-calibration', {
    towerId: id,
    towerDeviceNo: deviceNo,
    network,
  })
