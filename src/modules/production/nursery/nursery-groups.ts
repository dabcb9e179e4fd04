import { hasValue } from '@/common/values'
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import type { PigChildGroup } from '@/network/http/farm-api/production/nursery.types'
import { groupPicker } from '@/record-kit'
import { usePage } from '@/runtime'
import { groupFacts, type GroupSource } from '../groups/group-row'

/** The archive and the picker name a group's fields differently. */
const entryOf = (row: PigChildGroup): GroupEntry => ({
  id: row.groupId,
  name: row.groupName,
  pigHouseName: row.pigHouseName,
  pigHouseColumnsCode: row.pigColumnsCode,
  number: row.number,
  dayAge: row.ageDate,
})

export function useNurseryGroups(): GroupSource {
  const row = usePage().json<PigChildGroup>('selectVal')
  return {
    picker: groupPicker,
    given: row && hasValue(row.groupId) ? entryOf(row) : undefined,
    facts: (group) => groupFacts(group, '仔猪'),
  }
}
