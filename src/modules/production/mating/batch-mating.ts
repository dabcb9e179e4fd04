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

export function houseQuestion(rows: readonly MatingRow[]): string | undefined {
  const elsewhere = rows.filter((row) => !isInMatingHouse(row)).map(({ earNumber }) => earNumber)
  if (elsewhere.length) return `猪只${elsewhere.join('、')}未在配种舍，是否确认进行配种操作`
}
