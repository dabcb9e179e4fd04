import { hasValue } from '@/common/values'
import type { PigPorkStock } from '@/network/http/farm-api/production/fattening.types'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import { usePage } from '@/runtime'
import { groupFacts, type GroupSource } from '../groups/group-row'

/** A stock row has two ids, and each endpoint wants its own. */
type IdKey = 'id' | 'groupId'

/** The archive and the pickers name a group's fields differently. */
export const entryOf = (row: PigPorkStock, by: IdKey): GroupEntry => ({
  id: row[by],
  name: row.groupName,
  pigHouseId: row.pigHouseId,
  pigHouseName: row.pigHouse,
  pigHouseColumnsId: row.pigHouseColumnsId,
  pigHouseColumnsCode: row.pigColumnsCode,
  number: row.porkNumber,
  dayAge: row.dayAge,
})

/** The group that the opener handed over, if it has the id that is needed. */
export function useGivenGroup(by: IdKey, parameter = 'selectVal') {
  const row = usePage().json<PigPorkStock>(parameter)
  return row && hasValue(row[by]) ? entryOf(row, by) : undefined
}

export const useFatteningGroups = (picker: GroupSource['picker'], by: IdKey = 'groupId'): GroupSource => ({
  picker,
  given: useGivenGroup(by),
  facts: (group) =>
    groupFacts({ ...group, number: group.number || undefined, dayAge: group.dayAge || undefined }, '肥猪'),
})
