import type { MatingChoices } from '@/network/http/farm-api/production/breeding-events.types'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { batchQuestion, passedOver } from '../batch-question'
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

/** Asks about sows outside the mating houses, and about those passed over while others' own services were chosen. */
export const matingQuestion = (rows: readonly MatingRow[], shared: boolean) =>
  batchQuestion('配种', {
    未在配种舍: rows.filter((row) => !isInMatingHouse(row)),
    未选择配种方式: shared ? [] : passedOver(rows, ({ own }) => own.type),
  })
