// All that differs between the feeders' quality check and their ageing test.
import { formatDateTime } from '@/common/dates'
import { OFFLINE } from '@/device-kit'
import { farmApi } from '@/network/http/farm-api'
import type { Conclusion, TestedFeeder } from '@/network/http/farm-api/factory/factory.types'
import type { FarmResult } from '@/network/http/farm-result'
import type { Lines } from '@/page-kit'
import type { PagePath } from '@/runtime'

export const Quality = { Fail: 1, Pass: 2 } as const

export interface TestCommand {
  text: string
  send(): Promise<FarmResult>
  success: string
}

interface FeederTest {
  title: string
  list: typeof farmApi.getFeederQualityList
  lines(feeder: TestedFeeder): Lines
  commands?: TestCommand[]
  conclude(conclusion: Conclusion, reason: string): Promise<FarmResult>
  history: {
    page: PagePath
    load: typeof farmApi.getFeederQualityRecord
    /** "全部" moves only the start. */
    keepsEnd?: boolean
    /** A feeder without results unfolds too. */
    unfoldsEmpty?: boolean
  }
}

const latestOf = ({ detail }: TestedFeeder) =>
  [...(detail ?? [])].sort((a, b) =>
    formatDateTime(b.createTime).localeCompare(formatDateTime(a.createTime)),
  )[0]

export type FeederTestName = 'quality' | 'aging'

export const FEEDER_TESTS: Record<FeederTestName, FeederTest> = {
  quality: {
    title: '质检',
    list: farmApi.getFeederQualityList,
    lines: (feeder) => [
      ['监测结果', latestOf(feeder)?.status],
      ['监测时间', formatDateTime(latestOf(feeder)?.createTime), { fallback: OFFLINE }],
      ['当前余料', feeder.residualWeight, { unit: 'g' }],
      ['备注', feeder.qualityFailReason],
    ],
    commands: [
      { text: '上传猪只状态', send: farmApi.saveFeederPigStatus, success: '上传成功' },
      { text: '下料', send: farmApi.saveFeederFeed, success: '下料成功' },
      { text: '清料', send: farmApi.saveFeederClearFeed, success: '清料成功' },
    ],
    conclude: (conclusion, qualityFailReason) =>
      farmApi.passFeederQuality({ ...conclusion, qualityFailReason }),
    history: {
      page: '/tools/pages/feeder/quality-testing/record',
      load: farmApi.getFeederQualityRecord,
      keepsEnd: true,
      unfoldsEmpty: true,
    },
  },
  aging: {
    title: '老化检测',
    list: farmApi.getFeederAgingList,
    lines: (feeder) => [
      ['测试时间', formatDateTime(latestOf(feeder)?.createTime)],
      ['测试次数', feeder.detail?.length || null, { fallback: OFFLINE }],
      ['测试结果', latestOf(feeder)?.status],
      ['备注', feeder.agingFailReason],
    ],
    conclude: (conclusion, agingFailReason) => farmApi.passFeederAging({ ...conclusion, agingFailReason }),
    history: { page: '/tools/pages/feeder/aging-detection/record', load: farmApi.getFeederAgingRecord },
  },
}
