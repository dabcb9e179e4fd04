import type { MatingChoices } from '@/network/http/farm-api/production/breeding-events.types'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { isInMatingHouse } from './mating-rules'

export const toMatingRow = ({
  id,
  earNumber,
  pigHouseId,
  pigHouseColumnsId,
  pigHouseType,
  parity,
}: PigBreeding) => ({
  earNumber,
  pigBreedingId: id,
  pigHouseId,
  pigHouseColumnsId,
  pigHouseType,
  parity,
  /** What is chosen on her own card. */
  own: {} as MatingChoices,
})

type MatingRow = ReturnType<typeof toMatingRow>

/** Shared choices travel without their names, a sow's own with them. */
export function matingsOf(rows: readonly MatingRow[], matingDate: string, shared?: MatingChoices) {
  const common = shared && Object.fromEntries(Object.entries(shared).filter(([key]) => !key.endsWith('Str')))
  return rows.map(({ own, ...sow }) => ({ ...sow, ...(common ?? own), matingDate }))
}

const named = (rows: readonly MatingRow[]) => `猪只${rows.map(({ earNumber }) => earNumber).join('、')}`
const MOST_NAMED = 10

/** Asks about sows outside the mating houses, and about those passed over while others' own services were chosen. */
export function matingQuestion(rows: readonly MatingRow[], shared: boolean): string | undefined {
  const elsewhere = rows.filter((row) => !isInMatingHouse(row))
  const passedOver = shared ? [] : rows.filter(({ own }) => !own.type)
  const doubts = [
    ...(elsewhere.length ? [`${named(elsewhere)}未在配种舍`] : []),
    ...(passedOver.length && passedOver.length < rows.length
      ? [`${passedOver.length > MOST_NAMED ? `${passedOver.length}头猪只` : named(passedOver)}未选择配种方式`]
      : []),
  ]
  if (doubts.length) return `${doubts.join('，')}，是否确认进行配种操作`
}
