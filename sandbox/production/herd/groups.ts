// The groups of young pigs, as the forms choose them and the pickers list them.
import type { GroupEntry } from '@/network/http/farm-api/production/herd.types'
import { refuse } from '../../core/handlers'
import { byId, contains } from '../../core/helpers'
import { addGroup } from './events'
import { describePlace } from './houses'
import type { Herd, PigGroup } from './model'
import { daysSince } from './views'

const PREFIXES = { nursery: 'BY', fattening: 'YF' }

/** The group with that id; else a new one, still empty, under that name or under one that is made up. */
export function chosenGroup(
  herd: Herd,
  { id, name }: { id?: unknown; name?: string },
  fresh: Omit<PigGroup, 'id' | 'name' | 'number'>,
): PigGroup {
  if (id) return byId(herd.groups, id, '猪群不存在')
  if (herd.groups.some((group) => group.name === name && group.number)) refuse('群号已存在')
  const stem = PREFIXES[fresh.stage] + fresh.entryDate.replaceAll('-', '').slice(2)
  const serial = herd.groups.filter((group) => group.name.startsWith(stem)).length + 1
  return addGroup(herd, { ...fresh, name: name || `${stem}-${serial}`, number: 0 })
}

/** The groups that have pigs, the youngest first. */
export const groupEntries = (herd: Herd, stage: PigGroup['stage'], name?: string): GroupEntry[] =>
  herd.groups
    .filter((group) => group.stage === stage && group.number && contains(group.name, name))
    .map((group) => {
      const { pigColumnsCode, ...place } = describePlace(herd, group)
      const { id, number, birthDate } = group
      return {
        ...place,
        id,
        name: group.name,
        number,
        dayAge: daysSince(birthDate),
        pigHouseColumnsCode: pigColumnsCode,
      }
    })
    .sort((a, b) => a.dayAge - b.dayAge)
