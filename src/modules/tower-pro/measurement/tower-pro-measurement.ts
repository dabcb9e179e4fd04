import { advanceRun, isSet, type MeasureFamily } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import { openBinding, RunMode, towerProFamily } from '../family'

const MODE_TO_ASK: Record<string, string> = {
  [RunMode.afterOpening]: 'AddBefore',
  [RunMode.afterClosing]: 'AddAfter',
}

/** The measurement of one page, whose first read asks with `firstMode` which mode to ask with. */
export function towerProMeasurement(firstMode = ''): MeasureFamily {
  let isFirst = true
  return {
    ...towerProFamily,
    timeFormat: 'MM-DD HH:mm:ss',
    clock: { offset: 0, rate: 0.91, limit: 100 },
    phaseTexts: { collecting: '数据采集中…', analysing: '数据分析中…' },
    uncovered: true,
    start: (deviceNo) => farmApi.doTowerProMeasureFeedResidueStart({ deviceNo }),
    stop: (deviceNo, { taskNo }) => farmApi.doTowerProMeasureFeedResidueStop({ deviceNo, taskNo }),
    openBinding,

    async read(towerId) {
      const ask = (mode: string) => farmApi.getTowerProMeasureInfo({ towerId, mode })
      if (!isFirst) return ask('')
      isFirst = false
      const first = await ask(firstMode)
      return first.data ? ask(MODE_TO_ASK[first.data.startupMode ?? ''] ?? 'Manual') : first
    },

    adopt: (shown, record) => ({ ...record, network: shown.network }),
    push: (shown, { status, beginTime, startMode, remark, density, initVolume, network, weight }) => ({
      ...advanceRun(shown, { status, beginTime }),
      network,
      startupMode: startMode || shown.startupMode,
      remark: remark || shown.remark,
      density: isSet(density) ? density : shown.density,
      initVolume: isSet(initVolume) ? initVolume : shown.initVolume,
      weight: status === 'completed' ? weight : shown.weight,
    }),
    rereads: (message) => !message || message.status === 'completed',
  }
}
