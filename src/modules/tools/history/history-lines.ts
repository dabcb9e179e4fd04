import { lookUp } from '@/common/code-tables'
import { formatDate } from '@/common/dates'
import { sameId } from '@/common/values'
import type { AgingHistoryRow, CheckedDevice, PastCheck } from '@/network/http/farm-api/factory/factory.types'
import type { Lines } from '@/page-kit'
import { handleEnum, isRunning, Pass, resultEnum } from '../kit/codes'
import { ALARM, formatDuration, precisionOf, shortTime } from '../kit/formats'

export const hasLabel = ({ deviceQualityCheck }: CheckedDevice) =>
  sameId(deviceQualityCheck?.[0]?.pass, Pass.Passed)

export const checkLines = (check: PastCheck): Lines => [
  ['检测时间', formatDate(check.createTime)],
  ['精度', check.rightPercent ? precisionOf(check.rightPercent) : null],
  ['结果', isRunning(check) ? '测量中...' : lookUp(resultEnum, check.pass)],
  ['通过方式', lookUp(handleEnum, check.handle)],
  ['序列号', check.sn, { wide: true }],
  ['备注', check.remark, { wide: true }],
]

export const runLines = (run: AgingHistoryRow): Lines => [
  ['开始', shortTime(run.startTime)],
  ['时长', formatDuration(run.longTime)],
  ['运行次数', run.runCount || null],
  ['异常次数', run.errCount ?? 0, { unit: '次', ...ALARM }],
  ['备注', run.remark, { wide: true }],
]
