import { PigHouseType, PigStatus } from '@/common/farm-codes'
import { hasValue, sameId } from '@/common/values'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { FarrowingRow, LitterCounts } from '@/network/http/farm-api/production/litters.types'
import { batchQuestion, passedOver } from '../batch-question'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can farrow. */
export const PREGNANT_SOWS = { type: SOW, pigStatuses: PigStatus.Pregnant }

/** In the order of the forms. */
export const LITTER_COUNTS = [
  { key: 'healthyNumber', label: '健仔数' },
  { key: 'weakNumber', label: '弱仔数' },
  { key: 'deformityNumber', label: '畸形数' },
  { key: 'deadNumber', label: '死胎数' },
  { key: 'mummyNumber', label: '木乃伊数' },
  { key: 'liveNumber', label: '活仔母' },
] as const

export const COUNT_MASK = { digits: 4 }

export const AVERAGE_WEIGHT = {
  kind: 'number',
  key: 'avgWeight',
  label: '均重（kg）',
  mask: { digits: 4, decimals: 2 },
  wholeAsNumber: true,
} as const

export const everyCount = (text: string) =>
  Object.fromEntries(LITTER_COUNTS.map(({ key }) => [key, text])) as Record<keyof LitterCounts, string>

/** The live females are among the others already, so they do not add to it. */
export const bornTotal = (litter: LitterCounts) =>
  LITTER_COUNTS.reduce((sum, { key }) => sum + (key === 'liveNumber' ? 0 : Number(litter[key])), 0)

export function toFarrowingRow(sow: PigBreeding, count: string): FarrowingRow {
  const { id, earNumber, pigHouseId, pigHouseColumnsId, parity, pigHouseType } = sow
  return {
    earNumber,
    pigBreedingId: id,
    pigHouseId,
    pigHouseColumnsId,
    parity,
    pigHouseType,
    ...everyCount(count),
  }
}

export function batchProblem(rows: readonly FarrowingRow[]): string | undefined {
  if (!rows.length) return '请选择猪只'
  const uncounted = rows.find((row) => !hasValue(row.healthyNumber))
  return uncounted && `请输入${uncounted.earNumber}的健仔数`
}

/** Asks about sows outside the farrowing houses, and about those left at 0 while others' piglets were counted. */
export const farrowingQuestion = (rows: readonly FarrowingRow[]) =>
  batchQuestion('分娩', {
    未在分娩舍: rows.filter((row) => !sameId(row.pigHouseType, PigHouseType.Farrowing)),
    的产仔数为0: passedOver(rows, bornTotal),
  })
