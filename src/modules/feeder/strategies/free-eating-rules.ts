import { hasValue, orDash } from '@/common/values'
import type { DropSetting, FreeStage, FreeWindow } from '@/network/http/farm-api/feeder/strategies.types'
import type { Problem } from '@/page-kit'
import { daysOf, emptyWindow, firstProblem, isZero, NO_END_DAY, NO_START_DAY, unsetTime } from './stage-rules'

/** The `count` of the row for all further drops of a window. */
const REST_OF_WINDOW = 999
const MAX_GRAMS = 3000
const USUAL_GRAMS: Record<number, number> = { 1: 150, 2: 800, 3: 600, 4: 400, 5: 300, [REST_OF_WINDOW]: 200 }
const UNSAVED = { id: '', isEnabled: '', pigFarmId: '' }

export const dropName = ({ count }: DropSetting) =>
  Number(count) === REST_OF_WINDOW ? '时间段剩余时间' : `第${orDash(count)}次`

const dropsOf = (stage?: FreeStage) => stage?.times[0]?.freedomFeedDetail ?? []

/** It has as many drops as the stage's first window, at the usual amounts. The first drop is dry. */
export const newWindow = (stage: FreeStage): FreeWindow => ({
  ...emptyWindow(),
  id: stage.times.length + 1,
  isAdd: true,
  freedomFeedDetail: dropsOf(stage).map(({ count }) => ({
    ...UNSAVED,
    count,
    feedThreshold: MAX_GRAMS,
    feedWeight: USUAL_GRAMS[count],
    feedWater: Number(count) === 1 ? '' : USUAL_GRAMS[count],
  })),
})

export function newStage([first]: readonly FreeStage[]): FreeStage {
  const blank = { ...UNSAVED, feedThreshold: '', feedWeight: '', feedWater: '' }
  const freedomFeedDetail = dropsOf(first).map(({ count }) => ({ ...blank, count }))
  return { stageStart: '', stageEnd: '', times: [{ ...emptyWindow(), freedomFeedDetail }] }
}

const unsetTimes = (stage: FreeStage) => firstProblem(stage.times, (window) => unsetTime(stage, window))

/** What must be filled in before another stage may follow. */
export const unfinishedStage = (stages: readonly FreeStage[]) =>
  firstProblem(stages, (stage) => {
    if (!hasValue(stage.stageStart)) return NO_START_DAY
    return hasValue(stage.stageEnd) ? unsetTimes(stage) : NO_END_DAY
  })

/** The first window of a new stage has no id and no amounts yet, and would give its sows nothing. */
const unsetDrops = (stage: FreeStage): Problem =>
  stage.times.some(
    ({ id, freedomFeedDetail }) =>
      !hasValue(id) && freedomFeedDetail?.some(({ feedWeight }) => !hasValue(feedWeight)),
  ) && `请设置${daysOf(stage)}的下料配置`

export function freeEatingProblem(name: string, stages: readonly FreeStage[]): Problem {
  if (!name || name.length > 20) return '请正确输入名称'
  return firstProblem(stages, (stage, isLast) => {
    if (isZero(stage.stageStart)) return '开始天数不能为0'
    if (!hasValue(stage.stageStart)) return NO_START_DAY
    if (isZero(stage.stageEnd)) return '结束天数不能为0'
    return hasValue(stage.stageEnd) || isLast ? unsetTimes(stage) || unsetDrops(stage) : NO_END_DAY
  })
}

export function capProblem({ feedThreshold }: DropSetting): Problem {
  if (!hasValue(feedThreshold)) return '请输入下料总上限'
  if (isZero(feedThreshold)) return '下料总上限不能为0'
  return Number(feedThreshold) > MAX_GRAMS && '下料总上限不能超过3000'
}

export const dropsProblem = (drops: readonly DropSetting[]) =>
  firstProblem(drops, (drop, isLast) => {
    const name = isLast ? '时间段剩余时间' : `第${drops.indexOf(drop) + 1}次 `
    if (!hasValue(drop.feedWeight)) return isLast ? `请输入${name}饲喂量` : `${name}饲喂量不能为空`
    if (isZero(drop.feedWeight)) return `${name}饲喂量不能为0`
    if (Number(drop.feedWeight) > MAX_GRAMS) return `${name}饲喂量不能超过3000`
    return isZero(drop.feedWater) && `${name}下水量不能为0`
  })
