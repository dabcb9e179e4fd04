import { hasValue } from '@/common/values'
import type { Amount, FreePen } from '@/network/http/farm-api/feeder/hosts.types'

const PRENATAL_STAGE = 1
const MOST_KG = 65

/** A sow that is yet to farrow is fed by her backfat, so a feeder cannot take her without it. */
export const lacksBackFat = ({ earNumber, stageType, backFat }: Partial<FreePen>) =>
  !!earNumber && Number(stageType) === PRENATAL_STAGE && (!hasValue(backFat) || Number(backFat) === 0)

export function weightProblem(singleSheetFeedWeight?: Amount) {
  const grams = Number(singleSheetFeedWeight)
  if (!(grams >= 20 && grams <= 50)) return '单页校准重量只能在20至50的范围内'
}

export function correctionProblem({ targetFeed, targetWater }: { targetFeed: string; targetWater: string }) {
  if (!targetFeed) return '请输入修正喂料量'
  if (Number(targetFeed) > MOST_KG) return '修正喂料量不能超过65kg'
  if (!targetWater) return '请输入修正喂料水量'
  if (Number(targetWater) > MOST_KG) return '修正喂料水量不能超过65kg'
}
