/*
 * Fits the shared measurement page to silos, with manual runs read and controlled through the farm
 * API. Reads enter the shown run through `adopt` and live messages through `push`; both keep what
 * the newcomer leaves out.
 */
import { advanceRun, isCalibration, isUnderWay, type MeasureFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import { adoptRun, openBinding, siloFamily } from '../family'

export const siloMeasurement: MeasureFamily = {
  ...siloFamily,
  timeFormat: 'MM-DD HH:mm:ss',
  read: (towerId) => farmApi.getGranaryMeasureInfo({ towerId, mode: 'Manual' }),
  start: (deviceNo) => farmApi.doGranaryMeasureFeedResidueStart({ deviceNo }),
  stop: (deviceNo, { taskNo }) => farmApi.doStopGranaryMeasureInfoInit({ deviceNo, taskNo }),
  openBinding,
  clock: { offset: 20, rate: 100 / 110, limit: 100 },
  phaseTexts: { starting: '舱门开启中···', collecting: '数据采集中···', analysing: '数据分析中···' },

  // `isLearnPercent` stays set once it is true, since a falsy value falls back to the shown one.
  adopt: (shown, record) => ({
    ...adoptRun(shown, record),
    isLearnPercent: record.isLearnPercent || shown.isLearnPercent,
  }),
  push(shown, message) {
    const { network, density, completedTime, remark, startMode, isLearnPercent, weight } = message
    // A calibration's message tells only of the network here; its progress must not pass for the
    // measurement's.
    if (isCalibration(message)) return { ...shown, network }
    // The later entries override what `advanceRun` returns. An empty remark clears the old one
    // only while the message's run is under way, and the weight changes only on `completed`.
    return {
      ...advanceRun(shown, message),
      ...{ network, density, completedTime },
      startupMode: startMode || shown.startupMode,
      remark: remark || isUnderWay({ status: message.status }) ? remark : shown.remark,
      isLearnPercent: isLearnPercent || shown.isLearnPercent,
      weight: message.status === 'completed' ? weight : shown.weight,
    }
  },
  rereads: () => true,
}
