import { lookUp } from '@/common/code-tables'
import { sameId, type Id } from '@/common/values'
import type { BenchRecord } from '@/network/http/farm-api/factory/factory.types'

export const Pass = { Running: -2, NotStarted: -1, Failed: 0, Passed: 1, Invalid: 2, Cancelled: 3 } as const

export const resultEnum = {
  [Pass.Running]: '检测中...',
  [Pass.NotStarted]: '未开始',
  [Pass.Failed]: '不通过',
  [Pass.Passed]: '通过 ',
  [Pass.Invalid]: '无效测量',
  [Pass.Cancelled]: '取消',
}

export const handleEnum = { 0: '自动', 1: '手动' }

const deviceStatusList = {
  Standby: '待机',
  Measure: '测量中',
  Init: '初始化',
  Upgrade: '升级中',
  Dust: '扫灰中',
  Reset: '归位中',
  Other: '其他',
}

/** Records hold a state's key, and pushes its label. */
export const getDeviceStatus = (label: unknown) =>
  Object.entries(deviceStatusList).find(([, text]) => text === label)?.[0]

export const stateLabel = ({ deviceStatus }: BenchRecord) =>
  lookUp(deviceStatusList, deviceStatus?.deviceStatus)

export const isRunning = ({ pass }: { pass: Id }) => sameId(pass, Pass.Running)
export const hasEnded = (test: { pass: Id }) => !isRunning(test) && !sameId(test.pass, Pass.NotStarted)

/** The host list's `type`: the tool that a tap on a host leads to. */
export const FeederTool = { Number: 1, Weight: 2, Tare: 3, Quality: 4, Aging: 5 } as const
