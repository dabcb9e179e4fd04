// The herd as the platform's lists show it.
import dayjs from 'dayjs'
import { lookUp } from '@/common/code-tables'
import { formatDate } from '@/common/dates'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import { contains, is, isBetween } from '../../core/helpers'
import { DICTIONARIES } from '../../common/dictionaries'
import { canRollBack, READY_FOR } from './events'
import { describePlace } from './houses'
import { DUE, HOUSE, SEX, STATUS, type EventKind, type Herd, type HerdEvent, type Pig } from './model'

/**
 * Counts whole days and drops the fraction, so a date of today gives 0 at whatever hour it is
 * asked, and yesterday's gives 1.
 */
export const daysSince = (day: string) => dayjs().diff(day, 'day')
export const breedName = (variety: unknown) => lookUp(DICTIONARIES.breeding_pig_breed ?? {}, variety)

export const presentPigs = (herd: Herd) => herd.pigs.filter(({ state }) => state.present)

/**
 * Takes state and birthDate out of the pig before spreading the rest, so a row carries the values
 * worked out from them and not the raw objects. The place comes from the pig's state, which is
 * where she stands now.
 */
export function describePig(herd: Herd, { state, birthDate, ...data }: Pig): PigBreeding {
  const { pigStatus, statusTime, parity, matingDate, piggyNumber } = state
  // A mating date alone is not enough: the status must be mated or pregnant too, so a date that is
  // still on a sow in another state yields no expected farrowing date.
  const carrying = matingDate && [STATUS.mated, STATUS.pregnant].includes(pigStatus)
  return {
    ...data,
    ...describePlace(herd, state),
    varietyName: breedName(data.variety),
    dayAge: daysSince(birthDate),
    pigStatus,
    statusTime,
    statusDay: daysSince(statusTime),
    parity,
    expectedDate: carrying ? formatDate(dayjs(matingDate).add(DUE.farrowing, 'day')) : undefined,
    presenceStatus: state.present ? 1 : 2,
    piggyNumber,
    piggyDayAge: pigStatus === STATUS.nursing ? daysSince(statusTime) : undefined,
  }
}

/** The events of one kind, newest first, under the filters that the record lists share. */
export function eventsOf<Kind extends EventKind>(
  herd: Herd,
  kind: Kind,
  asked: Record<string, unknown> = {},
) {
  // The filter makes a new array, so sorting it leaves herd.events in its own order. The house
  // compared is the one in event.after, not the pig's present one. Events of the same day are
  // ordered by id, higher first.
  return herd.events
    .filter(
      (event) =>
        event.kind === kind &&
        contains(event.pig.earNumber, asked.earNumber) &&
        isBetween(event.date, asked.startTime, asked.endTime) &&
        is(event.after.pigHouseId, asked.pigHouseId),
    )
    .sort((a, b) => b.date.localeCompare(a.date) || b.id - a.id) as HerdEvent<Kind>[]
}

/** What the rows of every record list have in common. */
export const describeEvent = (herd: Herd, event: HerdEvent) => ({
  ...describePlace(herd, event.after),
  id: event.id,
  pigBreedingId: event.pig.id,
  earNumber: event.pig.earNumber,
  operatorId: event.operatorId,
  operatorName: herd.nameOf(event.operatorId),
  remark: event.remark,
  allowedRollBack: canRollBack(herd, event.id),
})

/**
 * The keys are the steps that pendingSows accepts, and each is looked up in DUE as well, so a new
 * step needs an entry in both.
 */
const WAITING = { ...READY_FOR, check: [STATUS.mated], transfer: [STATUS.pregnant] }

/** The sows whose next step this is, those who have waited longest first. */
export function pendingSows(herd: Herd, step: keyof typeof WAITING, earNumber?: string) {
  return presentPigs(herd)
    .filter(
      (pig) =>
        pig.type === SEX.sow &&
        WAITING[step].includes(pig.state.pigStatus) &&
        contains(pig.earNumber, earNumber),
    )
    .map((pig) => {
      // A sow without a mating date gets the day her state began instead, and that day is also
      // what the row returns as matingDate.
      const { statusTime, matingDate = statusTime } = pig.state
      /** Since the mating, or since her state began when she is not carrying. */
      const days = daysSince(step === 'mating' || step === 'weaning' ? statusTime : matingDate)
      // Never negative: if a step were due after 25 days, day 28 would give 3 and day 20 would
      // give 0.
      const overdueDay = Math.max(0, days - DUE[step])
      // The row is described before the next filter because that filter reads pigHouseType from
      // it, to drop sows that already stand in a farrowing house from the transfer step.
      return { ...describePig(herd, pig), pigBreedingId: pig.id, matingDate, days, overdueDay }
    })
    .filter(({ pigHouseType }) => step !== 'transfer' || pigHouseType !== HOUSE.farrowing)
    .sort((a, b) => b.days - a.days)
}
