// The nursery's records, each list begun with the history of the farm's groups.
import type {
  GroupTransfer,
  HouseTransfer,
  NurseryEntry,
  ToFattening,
} from '@/network/http/farm-api/production/nursery.types'
import { cycle, daysAgo } from '../../core/helpers'
import { defineFarmState } from '../farm-state'
import { describePlace } from '../herd/houses'
import type { Herd, PigGroup } from '../herd/model'
import { firstNurseryEntries } from '../herd/stock-movements'
import { seedDepartures } from '../herd/young-leaves'

/** An entry, with the codes that its list is filtered by. */
type StoredEntry = Omit<NurseryEntry, 'inType'> & { pigHouseId: number; type: number }

/**
 * Keeps the house id beside the names because the list of entries is filtered by it.
 */
export function entryInto(herd: Herd, group: PigGroup) {
  const { pigHouseId, pigHouseName, pigColumnsCode } = describePlace(herd, group)
  return { pigGroupName: group.name, pigHouseId, pigHouseName, pigHouseColumnsCode: pigColumnsCode }
}

/**
 * The same place under the column names of the fattening list, without a house id, as that list is
 * filtered by group names alone.
 */
export function fatteningInto(herd: Herd, group: PigGroup) {
  const { pigHouseName, pigColumnsCode } = describePlace(herd, group)
  return { fatGroup: group.name, inHouseName: pigHouseName, inColumnsCode: pigColumnsCode }
}

/** What a fattening group was called while it was in the nursery. */
const nurseryNameOf = (group: PigGroup) => `BY${group.birthDate.replaceAll('-', '').slice(2)}`

/**
 * Builds the lists that the nursery's handlers then append to and remove from, so callers must
 * work on these arrays themselves and not on copies. The call is needed for seedDepartures, which
 * draws the leaves from the stock movements.
 */
export const nurseryRecords = defineFarmState((herd, call) => {
  // Only the groups that the farm began with: a name with a serial number was made since.
  const seeded = herd.groups.filter(({ name }) => /^(BY|YF)\d{6}$/.test(name))
  // Goes by the stage and not by the prefix of the name; the fattening groups among the seeded
  // ones are picked the same way further down.
  const groups = seeded.filter(({ stage }) => stage === 'nursery')
  const operatorName = herd.nameOf(3)
  // Pairs each group but the first with the one before it: groups A, B and C give B with A, and C
  // with B. A single group gives no pairs, and so no transfers.
  const pairs = groups.slice(1).map((group, index) => ({ group, other: cycle(groups, index), index }))

  // The history is spread out by index: group transfers lie 1, 5, 9 days back and house transfers
  // 6, 13, 20. A fattening group's weight is 26 for each head, so 30 heads give 780. Day ages at
  // leaving run from 28 to 57 and then start again. Without nursery groups the leaves stay empty,
  // as each takes its name from one.
  return {
    entries: firstNurseryEntries(herd).map(({ group, type, number }, index): StoredEntry => ({
      ...entryInto(herd, group),
      inDate: group.entryDate,
      type,
      number,
      weight: 216,
      price: index % 2 ? undefined : 11400,
      operatorName,
    })),
    groupTransfers: pairs.map(({ group, other, index }): GroupTransfer => ({
      turnDate: daysAgo(1 + index * 4),
      number: 3 + index,
      outGroupName: group.name,
      inGroupName: other.name,
      operatorName,
      remark: index ? undefined : '弱仔并入小日龄群',
    })),
    houseTransfers: pairs.map(({ group, other, index }): HouseTransfer => {
      // The group's present place is the destination and the other group's place the origin, so
      // the made-up move ends where the group really stands.
      const [from, to] = [describePlace(herd, other), describePlace(herd, group)]
      return {
        transferDate: daysAgo(6 + index * 7),
        pigGroupName: group.name,
        outHouseName: from.pigHouse,
        inHouseName: to.pigHouse,
        inHouseColumnsCode: to.pigColumnsCode,
        inPigGroupName: group.name,
        num: group.number,
        operatorName,
      }
    }),
    toFattening: seeded
      .filter(({ stage }) => stage === 'fattening')
      .map((group): ToFattening => ({
        ...fatteningInto(herd, group),
        id: herd.nextId(),
        fatDate: group.entryDate,
        childGroup: nurseryNameOf(group),
        number: group.number,
        weight: group.number * 26,
        operatorName,
      })),
    leaves: groups.length
      ? seedDepartures(call, 'nursery', (index) => ({
          from: cycle(groups, index).name,
          dayAge: 28 + (index % 30),
        }))
      : [],
  }
})
