// The fattening herd's records, each list begun with the history of the farm's groups.
import dayjs from 'dayjs'
import { formatDate } from '@/common/dates'
import type {
  PigFeedRecord,
  PigPorkEntry,
  PigPorkStock,
  PigPorkToReserve,
  PigPorkTransferGroup,
} from '@/network/http/farm-api/production/fattening.types'
import type { HouseTransfer } from '@/network/http/farm-api/production/nursery.types'
import { directory } from '../../accounts/directory'
import { cycle, daysAgo, times } from '../../core/helpers'
import { defineFarmState, type FarmCall } from '../farm-state'
import { findGroup } from '../herd/groups'
import { describePlace } from '../herd/houses'
import { herdOf } from '../herd/index'
import { DUE, STATUS, type Herd, type Pig, type PigGroup } from '../herd/model'
import { headCount, LEAVE } from '../herd/stock-movements'
import { breedName, daysSince } from '../herd/views'
import { seedDepartures } from '../herd/young-leaves'

/** A group's stock row has an id of its own, and no endpoint takes the one for the other. */
const STOCK_IDS = 9_000_000
/**
 * Group 12 has the stock id 9000012, and `groupOfStock` subtracts the same offset to get back to
 * 12.
 */
const stockIdOf = (group: PigGroup) => STOCK_IDS + group.id
export const groupOfStock = (herd: Herd, stockId: unknown) => findGroup(herd, Number(stockId) - STOCK_IDS)

/**
 * `toFixed` gives text; turning it back into a number drops trailing zeros, so 3.10 becomes 3.1.
 */
export const rounded = (value: number) => Number(value.toFixed(2))

/**
 * Takes the group's head count at the time of the call, so set that first. The age is counted from
 * birth to the entry date, not to today.
 */
export function entryOf(herd: Herd, group: PigGroup) {
  const { pigHouseId, pigHouse, pigColumnsCode } = describePlace(herd, group)
  return {
    ...{ pigHouseId, pigHouse, pigColumnsCode },
    pigGroupName: group.name,
    approachTime: group.entryDate,
    number: group.number,
    dayAge: dayjs(group.entryDate).diff(group.birthDate, 'day'),
  }
}

export const groupTransferOf = (herd: Herd, from: PigGroup, to: PigGroup) => ({
  outPigGroupName: from.name,
  outHouseName: describePlace(herd, from).pigHouse,
  inPigGroupName: to.name,
  inHouseName: describePlace(herd, to).pigHouse,
})

/** What a move to the reserve herd says of the pig itself. */
export function reserveOf(call: FarmCall, { earNumber, type, variety, state }: Pig) {
  const herd = herdOf(call)
  const { pigHouse, pigColumnsCode } = describePlace(herd, state)
  // The new id belongs to the record, not to the pig. `moveToReserve` uses it again for the stock
  // movement and the withdrawal, which ties the three together.
  return {
    id: herd.nextId(),
    earNumber,
    type,
    varietyName: breedName(variety),
    inHouseName: pigHouse,
    inHouseColumnsCode: pigColumnsCode,
    farmName: directory(call.world).farms.find(({ id }) => id === call.farmId)?.name,
  }
}

/** The name of a group that has gone since. */
const batchSoldOn = (day: string) => `YF${formatDate(dayjs(day).subtract(120, 'day'), 'YYMMDD')}`

/**
 * Spells out the fields that the feed handlers depend on: the stock id and day to find a record,
 * the day to sort by, and the amount to add up.
 */
type StoredIntake = PigFeedRecord & { pigPorkStockId: number; feedTimeStr: string; actualFeedIntake: number }

/**
 * Feed for one pig in a day: 100 days of age give 0.3 + 1.5 = 1.8. The cap of 3.2 takes effect
 * from day 194.
 */
const dailyRation = (dayAge: number) => rounded(Math.min(3.2, 0.3 + dayAge * 0.015))

export function intakeOf(herd: Herd, group: PigGroup, day: string, eaten: number): StoredIntake {
  // The age is that on the day of feeding, which may lie in the past. A day before the birth date
  // counts as age 0.
  const dayAge = Math.max(0, dayjs(day).diff(group.birthDate, 'day'))
  const estimate = rounded(dailyRation(dayAge) * group.number)
  // The difference compares what was eaten with the estimate: 50 pigs at 100 days should eat 90,
  // so 99 gives 10%. With an estimate of 0 the field holds 0 itself, which avoids dividing by
  // zero. The head count is also fixed here, so later departures do not change old records.
  return {
    pigPorkStockId: stockIdOf(group),
    groupName: group.name,
    pigHouse: describePlace(herd, group).pigHouse,
    porkNumber: group.number,
    approachTimeStr: group.entryDate,
    dayAge,
    estimateTotalFeedWeight: estimate,
    estimateAvgFeedWeight: dailyRation(dayAge),
    actualFeedIntake: eaten,
    feedTimeStr: day,
    feedPercentageDifference: estimate && `${rounded((eaten / estimate - 1) * 100)}%`,
  }
}

/**
 * Builds the opening history from the herd. The handlers push new rows straight onto these lists,
 * so they rely on getting the same lists back on later calls for the farm.
 */
export const fatteningRecords = defineFarmState((herd, call) => {
  // Only the groups that the farm began with: a name with a serial number was made since.
  const groups = herd.groups.filter(({ name }) => /^YF\d{6}$/.test(name))
  const operatorName = herd.nameOf(3)
  // Pairs each group after the first with the one before it: A, B, C give B with A and C with B. A
  // farm with fewer than two such groups gets no transfer history.
  const neighbours = groups.slice(1).map((group, index) => [group, cycle(groups, index)] as const)

  // Two rules shape the seeded departures. A sale, or a departure dated before the named group had
  // entered, is put under the name of an earlier batch, so that a present group does not lose pigs
  // it never had. A unit price is added only where price and weight are both known. Without groups
  // there is no name to hand out, so the list stays empty.
  return {
    reserves: herd.pigs
      .filter(({ state }) => state.pigStatus === STATUS.reserve && state.present)
      .slice(0, 4)
      .map((pig): PigPorkToReserve => ({
        ...reserveOf(call, pig),
        transferDate: pig.approachTime,
        outGroupName: batchSoldOn(pig.approachTime),
        outHouseName: '育肥一舍',
        createTime: `${pig.approachTime} 09:20:00`,
        operatorName,
      })),
    entries: groups.map((group, index): PigPorkEntry & { pigHouseId: number } => ({
      ...entryOf(herd, group),
      approachType: cycle([1, 2, 1, 3], index),
      varietyName: breedName(cycle([1, 2, 3], index)),
      weight: index % 3 ? group.number * 26 : undefined,
    })),
    houseTransfers: neighbours.map(([group, other], index): HouseTransfer => ({
      transferDate: daysAgo(5 + index * 6),
      pigGroupName: group.name,
      outHouseName: describePlace(herd, other).pigHouse,
      outHouseColumnsCode: describePlace(herd, other).pigColumnsCode,
      inHouseName: describePlace(herd, group).pigHouse,
      inHouseColumnsCode: describePlace(herd, group).pigColumnsCode,
      num: group.number,
      operatorName,
    })),
    groupTransfers: neighbours.map(([group, other], index): PigPorkTransferGroup => ({
      ...groupTransferOf(herd, group, other),
      transferDate: daysAgo(2 + index * 5),
      num: 4 + index,
      operatorName,
      remark: index ? undefined : '体重偏小，并入下一批',
    })),
    leaves: groups.length
      ? seedDepartures(call, 'fattening', (index) => ({ from: cycle(groups, index).name })).map((leave) => ({
          ...leave,
          ...((leave.type === LEAVE.sale ||
            groups.some(({ name, entryDate }) => name === leave.from && entryDate > leave.date)) && {
            from: batchSoldOn(leave.date),
          }),
          ...(leave.price && leave.weight && { unitPrice: rounded(leave.price / leave.weight) }),
        }))
      : [],
    intakes: groups.flatMap((group, index) =>
      times(3, (back) => {
        // Adding `back` shifts the pattern, so a group's three days differ and neighbouring groups
        // do not start with the same share.
        const share = cycle([0.88, 1.02, 0.97, 1.01], index + back)
        // The amount uses today's age, while `intakeOf` estimates by the age on the day itself, so
        // the percentage is not exactly the share. For 100 pigs now 100 days old, a share of 1.02
        // gives 184; two days ago the estimate was 177, which shows as 3.95%.
        const eaten = Math.round(dailyRation(daysSince(group.birthDate)) * group.number * share)
        // The days run from yesterday back to three days ago. Today stays free, so the groups can
        // still be given a record for it.
        return intakeOf(herd, group, daysAgo(back + 1), eaten)
      }),
    ),
  }
})

/** The groups that have pigs, the youngest first. */
export function stockRows(call: FarmCall): PigPorkStock[] {
  const [herd, { leaves }] = [herdOf(call), fatteningRecords(call)]
  return herd.groups
    .filter(({ stage, number }) => stage === 'fattening' && number)
    .map((group) => {
      // The comparison relies on the order of the leave codes: those up to `LEAVE.cull` count as
      // losses. Pigs that left under a higher code lower the head count but not the survival rate.
      const lost = headCount(leaves.filter(({ from, type }) => from === group.name && type <= LEAVE.cull))
      // Takes the two house fields out so that they do not reach the row through `place`.
      const { pigHouseName: _name, pigHouseType: _type, ...place } = describePlace(herd, group)
      // The survival rate sets the pigs present against those present and lost: 190 with 10 lost
      // gives 95%. The filter above has dropped empty groups, so the divisor is not zero. `id`
      // comes after the spread and has to be the stock id, which the feed and reserve forms send
      // back.
      return {
        ...place,
        id: stockIdOf(group),
        groupId: group.id,
        groupName: group.name,
        porkNumber: group.number,
        dayAge: daysSince(group.birthDate),
        estimateAvgWeight: group.avgWeight,
        estimateTotalWeight: group.avgWeight * group.number,
        deathNumber: lost,
        lotSurvivalRate: `${rounded((group.number * 100) / (group.number + lost))}%`,
        goOutDate: formatDate(dayjs(group.birthDate).add(DUE.sale, 'day')),
      }
    })
    .sort((a, b) => a.dayAge - b.dayAge)
}
