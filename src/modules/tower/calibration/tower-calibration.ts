import type { CalibrationFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { DeviceRefreshMessage } from '@/network/mqtt/topics'
import { showToast } from '@/runtime'
import { towerFamily } from '../family'
import { calibrationCards } from './calibration-cards'

const CALIBRATING = '校准'

const reportsProgress = ({ deviceStatus, startMode }: DeviceRefreshMessage) =>
  deviceStatus === '测量中' && startMode === CALIBRATING

export const towerCalibration: CalibrationFamily = {
  ...towerFamily,
  read: (towerId) => farmApi.getTowerMeasureInfo({ towerId, mode: 'Init' }),
  start: farmApi.doTowerMeasureInfoInit,
  stop: farmApi.doTowerMeasureFeedResidueStop,
  reportRefusedStop: showToast,
  cards: calibrationCards,

  adopt: (shown, record) => ({
    ...record,
    network: shown.network,
    schedule: record.startupMode === CALIBRATING ? record.schedule : shown.schedule,
  }),
  push: (shown, message) =>
    reportsProgress(message) ? { ...shown, status: message.status, schedule: message.schedule } : shown,
  // Mere progress needs no read; a remark means that something has gone wrong.
  rereads: (message) =>
    !!message && (!reportsProgress(message) || (!!message.remark && message.remark !== '主动取消')),
}
