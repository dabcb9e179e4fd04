/*
 * Fits the shared calibration page to silos: commands go to the farm API, reads keep the shown
 * network state through `adoptRun`, and pushes use the device kit's own merge.
 */
import { pushCalibration, type CalibrationFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import { showNotice } from '@/runtime'
import { adoptRun, siloFamily } from '../family'
import { calibrationCards } from './calibration-cards'

export const siloCalibration: CalibrationFamily = {
  ...siloFamily,
  // `Init` selects the calibration; the measurement page reads with `Manual`.
  read: (towerId) => farmApi.getGranaryMeasureInfoRefresh({ towerId, mode: 'Init' }),
  start: farmApi.doGranaryMeasureInfoInitRefresh,
  stop: farmApi.doGranaryMeasureInfoStopRefresh,
  reportRefusedStop: (message) => showNotice('提示', message),
  offlineLabel: '设备已离线',
  ignoresOffline: true,
  clock: { offset: 20, rate: 1, cap: 95 },
  cards: calibrationCards,

  adopt: adoptRun,
  push: pushCalibration,
  rereads: () => true,
}
