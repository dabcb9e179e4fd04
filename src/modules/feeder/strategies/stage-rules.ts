// What the two kinds of strategy after farrowing have in common.
import type { Part } from '@/common/lay-over'
import { hasValue } from '@/common/values'
import type { FeedingStage, FeedingWindow } from '@/network/http/farm-api/feeder/strategies.types'
import type { Problem } from '@/page-kit'

export const NO_START_DAY = '请输入开始天数'
export const NO_END_DAY = '请输入结束天数'

/** Typed, and nought. */
export const isZero = (figure: unknown) => hasValue(figure) && Number(figure) === 0

export const daysOf = ({ stageStart, stageEnd }: FeedingStage) =>
  hasValue(stageEnd) ? `产后第${stageStart}至${stageEnd}天` : `产后第${stageStart}天`

/** What others may have changed of a strategy meanwhile. `detailOf` tells what a stage gives on its days. */
export const stagesPart = <Stage extends FeedingStage>(
  detailOf: (stage: Stage) => string,
): Part<{ detail: Stage[] }> => ({
  name: '饲喂配置',
  fields: ['detail'],
  text: ({ detail }) => detail.map((stage) => daysOf(stage) + detailOf(stage)).join('、'),
})

export function unsetTime(stage: FeedingStage, { startTimePoint, endTimePoint }: FeedingWindow): Problem {
  if (!startTimePoint) return `请设置${daysOf(stage)}的饲喂开始时间`
  return !endTimePoint && `请设置${daysOf(stage)}的饲喂结束时间`
}

/** The first problem of any of these, in their order. */
export const firstProblem = <Entry>(
  entries: readonly Entry[],
  problemOf: (entry: Entry, isLast: boolean) => Problem,
) => entries.map((entry, index) => problemOf(entry, index === entries.length - 1)).find(Boolean)

export const windowText = ({ startTimePoint, endTimePoint }: FeedingWindow) =>
  [startTimePoint, endTimePoint].filter(Boolean).join(' - ')

export const emptyWindow = (): FeedingWindow => ({
  startTimePoint: '',
  endTimePoint: '',
  feedWeight: '',
  ratio: '',
})
