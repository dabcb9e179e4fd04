// What the cards of the two tests say.
import { lookUp } from '@/common/code-tables'
import { formatDateTime } from '@/common/dates'
import { hasValue } from '@/common/values'
import { OFFLINE } from '@/device-kit'
import type {
  AgingRecord,
  Anomaly,
  BenchRecord,
  QualityCheckRecord,
} from '@/network/http/farm-api/factory/factory.types'
import { linesText, type Line, type Lines } from '@/page-kit'
import { handleEnum, hasEnded, resultEnum, stateLabel } from '../kit/codes'
import { ALARM, formatMinutes, precisionOf, shortTime } from '../kit/formats'

function networkLine({ deviceStatus }: BenchRecord): Line {
  const network = deviceStatus?.networkStatus || OFFLINE
  return ['网络状态', network, { color: network === '在线' ? 'var(--color-success)' : undefined }]
}

function temperatureLine({ deviceStatus }: BenchRecord): Line {
  const degrees = deviceStatus?.temperature
  return ['温度', degrees, { unit: '℃', color: hasValue(degrees) ? 'var(--color-accent-text)' : undefined }]
}

/** The last six characters of an id that has at least `from`. */
export function idLine({ towerId }: BenchRecord, from = 0): Line {
  const id = String(towerId ?? '')
  return ['ID', id.length >= from ? id.slice(-6) : id]
}

/** How a question names a device. */
export const deviceName = (row: BenchRecord) => linesText([idLine(row), ['设备编号', row.deviceNum]])

export const qualityLines = (row: QualityCheckRecord): Lines => [
  ['编号', row.deviceNum, { wide: true }],
  networkLine(row),
  hasEnded(row) && hasValue(row.percent) && ['精度', precisionOf(row.rightPercent)],
  temperatureLine(row),
  ['设备状态', stateLabel(row)],
  hasEnded(row) && ['结果', lookUp(resultEnum, row.pass)],
  hasEnded(row) && ['备注', row.remark],
]

export const measurementsOf = ({ history }: QualityCheckRecord) =>
  history?.map((run): Lines => [
    ['时间', formatDateTime(run.startTime), { wide: true, fallback: '' }],
    ['精度', precisionOf(run.rightPercent)],
    ['结果', lookUp(resultEnum, run.pass)],
    ['通过方式', lookUp(handleEnum, run.handle)],
  ])

export const agingLines = (row: AgingRecord): Lines => [
  ['序列号', row.sn, { wide: true }],
  ['设备编号', row.deviceNum, { wide: true }],
  networkLine(row),
  ['运行状态', stateLabel(row)],
  ['开始', shortTime(row.startTime)],
  ['时长', formatMinutes(row.longTime)],
  ['已运行次数', row.runCount || null, { unit: '次' }],
  row.errCount ? ['异常次数', row.errCount, { unit: '次', ...ALARM }] : ['异常次数', null],
  temperatureLine(row),
  hasEnded(row) && !!row.remark && ['备注', row.remark, { wide: true, ...ALARM }],
]

export const anomalyLines = ({ createTime, completedTime, remark }: Anomaly): Lines => [
  ['开始时间', shortTime(createTime)],
  ['结束时间', shortTime(completedTime)],
  ['异常原因', remark, { wide: true, ...ALARM }],
]
