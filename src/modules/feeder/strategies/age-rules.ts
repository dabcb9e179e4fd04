import { hasValue } from '@/common/values'
import type { AgeForm, AgeStage, AgeWindow, Parities } from '@/network/http/farm-api/feeder/strategies.types'
import type { Problem } from '@/page-kit'
import { sharesProblem } from '../times/time-rules'
import { daysOf, emptyWindow, firstProblem, isZero, NO_END_DAY, NO_START_DAY, unsetTime } from './stage-rules'

export const ParityType = { Typed: 0, Fixed: 1, FixedOpenEnded: 2 } as const

const ZERO_START_DAY = '产后开始天数不能为0'

export const newWindow = (): AgeWindow => ({ ...emptyWindow(), feedWeightRatio: '' })
export const newStage = (): AgeStage => ({
  stageStart: '',
  stageEnd: '',
  feedWeight: '',
  times: [newWindow()],
})

/** What is edited and sent of a stored strategy, or of a new one. */
export const formOf = ({
  startParity,
  endParity,
  parityType,
  enable,
  detail,
}: Partial<AgeForm>): AgeForm => ({
  startParity: startParity ?? '',
  endParity: endParity ?? '',
  parityType: parityType || ParityType.Typed,
  enable: !!enable,
  detail: detail?.length ? detail : [newStage()],
})

const isOutside = (figure: unknown, max: number) => isZero(figure) || Number(figure) > max
const isBadRatio = (ratio: unknown) =>
  hasValue(ratio) && (isZero(ratio) || !/^\d{1,2}(\.\d)?$/.test(String(ratio)))

const windowsProblem = (stage: AgeStage) =>
  firstProblem(
    stage.times,
    (window) =>
      unsetTime(stage, window) ||
      (!window.feedWeightRatio && `请设置${daysOf(stage)}的饲喂比例`) ||
      (isBadRatio(window.ratio) && `${daysOf(stage)}的水料比不能为0`),
  )

/** What must be filled in before another stage may follow. */
export const unfinishedStage = (stages: readonly AgeStage[]) =>
  firstProblem(stages, (stage) => {
    const { stageStart, stageEnd, feedWeight } = stage
    if (!hasValue(stageStart)) return NO_START_DAY
    if (isZero(stageStart)) return ZERO_START_DAY
    if (!hasValue(stageEnd)) return NO_END_DAY
    return hasValue(feedWeight) ? windowsProblem(stage) : `请输入产后${stageStart}至${stageEnd}天的日饲喂量`
  })

function stageProblem(stage: AgeStage, isLast: boolean): Problem {
  const { stageStart, stageEnd, feedWeight, times } = stage
  if (!hasValue(stageStart)) return NO_START_DAY
  if (!hasValue(stageEnd) && !isLast) return NO_END_DAY
  if (!hasValue(feedWeight)) return '请输入饲喂量'
  if (isOutside(feedWeight, 99_999)) return '饲喂量不能为0'
  if (isZero(stageStart)) return ZERO_START_DAY
  if (Number(stageStart) > 99) return '产后开始天数不能大于99'
  if (isOutside(stageEnd, 99) && !isLast) return NO_END_DAY
  return windowsProblem(stage) || sharesProblem(times.map(({ feedWeightRatio }) => feedWeightRatio))
}

export function ageProblem(
  { startParity, endParity, parityType }: Parities,
  stages: readonly AgeStage[],
): Problem {
  const isOpenEnded = Number(parityType) === ParityType.FixedOpenEnded
  if (!hasValue(startParity)) return '请输入开始胎次'
  if (!hasValue(endParity) && !isOpenEnded) return '请输入结束胎次'
  if (isOutside(startParity, 99) || (isOutside(endParity, 99) && !isOpenEnded))
    return '胎次不能为0，且最大为99'
  return firstProblem(stages, stageProblem)
}
