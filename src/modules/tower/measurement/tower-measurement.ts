import { DATE_TIME } from '@/common/dates'
import { isCalibration, isSet, type MeasureFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import { openBinding, towerFamily } from '../family'

export const towerMeasurement: MeasureFamily = {
  ...towerFamily,
  timeFormat: DATE_TIME,
  read: (towerId) => farmApi.getTowerMeasureInfo({ towerId, mode: 'Manual' }),
  start: (deviceNo, { taskNo }) => farmApi.doTowerMeasureFeedResidueStart({ deviceNo, taskNo: taskNo ?? '' }),
  stop: (deviceNo, { taskNo }) => farmApi.doTowerMeasureFeedResidueStop({ deviceNo, taskNo }),
  openBinding,

  // The record of a running run may lag behind its pushes and still say 0.
  adopt: (shown, record) => ({
    ...record,
    network: shown.network,
    schedule: record.status === 'running' && isSet(record.schedule) ? record.schedule : shown.schedule,
  }),

  push(shown, message) {
    if (isCalibration(message)) return shown
    const status = message.status || shown.status
    return {
      ...shown,
      status,
      beginTime: message.beginTime || shown.beginTime,
      schedule: isSet(message.schedule) ? message.schedule : shown.schedule,
      density: message.density || shown.density,
      initVolume: message.initVolume || shown.initVolume,
      startupMode: message.startMode || shown.startupMode,
      remark: message.remark || shown.remark,
      network: message.network,
      weight: message.status === 'completed' ? message.weight : shown.weight,
    }
  },
  rereads: (message) => !!message,
}
