import { ageOn, birthOf } from '@/common/dates'
import { hasValue, sameId, type Id } from '@/common/values'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { NursingSow, WeaningTask } from '@/network/http/farm-api/production/litters.types'
import type { News } from '@/page-kit'
import { withoutNames, type GroupChoiceValues } from '@/record-kit'
import { batchQuestion, passedOver } from '../batch-question'
import { newPlaceOf, placeOf, recount, type KnownPlace } from '../pigs-now'
import { isStaying } from '../sow-move'

export const COUNT_MASK = { digits: 2 }
export const WEIGHT_MASK = { digits: 4, decimals: 2 }

/** When the litters are weaned, and where they and the sows go. */
export interface WeaningChoices extends GroupChoiceValues {
  weanedDate: string
  inGroupId?: Id
  inGroupName?: string
  inPigHouseIdChild?: Id
  inPigHouseIdChildStr?: string
  inPigHouseColumnsIdChild?: Id
  inPigHouseColumnsIdChildStr?: string
  inPigHouseId?: Id
  inPigHouseStr?: string
}

export const PIGLET_GROUP_KEYS = {
  id: 'inGroupId',
  name: 'inGroupName',
  house: 'inPigHouseIdChild',
  houseName: 'inPigHouseIdChildStr',
  pen: 'inPigHouseColumnsIdChild',
  penCode: 'inPigHouseColumnsIdChildStr',
} as const

/** What a colleague may change while her weaning is entered. */
interface Nursing {
  /** Her live piglets. */
  number?: number
  weanedNumber?: Id
  known: KnownPlace
}

/** A sow and her litter as the weaning form holds them. */
export interface WeanedSow extends Nursing {
  earNumber?: string
  pigBreedingId?: Id
  pigHouseId?: Id
  pigHouseName?: string
  pigColumnsId?: Id
  pigColumnsCode?: string
  birth?: string
  litterBirth?: string
}

/** Their ages of today. */
interface Ages {
  dayAge?: number
  pigPiggyDayAge?: number
}

type ListedSow = Omit<WeanedSow, keyof Nursing> & Ages

/** An entry of the suckling archive. */
export interface Litter extends Omit<ListedSow, 'pigHouseName'> {
  number?: number
  pigHouse?: string
}

const knownPlaceOf = ({ pigHouseName, ...place }: ListedSow) => placeOf({ ...place, pigHouse: pigHouseName })

/** Every field is set, so nothing stays of a sow chosen before. */
const weanedSow = (pigBreedingId: Id | undefined, live: number | undefined, sow: ListedSow): WeanedSow => ({
  pigBreedingId,
  earNumber: sow.earNumber,
  pigHouseId: sow.pigHouseId,
  pigHouseName: sow.pigHouseName,
  pigColumnsId: sow.pigColumnsId,
  pigColumnsCode: sow.pigColumnsCode,
  birth: birthOf(sow.dayAge),
  litterBirth: birthOf(sow.pigPiggyDayAge),
  number: live,
  weanedNumber: live,
  known: knownPlaceOf(sow),
})

/** From a row of the pending list, or a sow's card. */
export const sowOfTask = (task: WeaningTask) => weanedSow(task.id, task.liveNum, task)

export const sowOfLitter = (litter: Litter) =>
  weanedSow(litter.pigBreedingId, litter.number, { ...litter, pigHouseName: litter.pigHouse })

export const sowOfPick = (sow: NursingSow) => weanedSow(sow.id, sow.total, sow)

/** Many a weaning is entered later, so the ages wait for its day. */
export const agesOn = (
  day: string,
  { birth, litterBirth }: Pick<WeanedSow, 'birth' | 'litterBirth'>,
): Ages => ({
  dayAge: ageOn(day, birth),
  pigPiggyDayAge: ageOn(day, litterBirth),
})

/** A count that is yet to be typed is not 0. */
export const weansNone = ({ weanedNumber }: Pick<Nursing, 'weanedNumber'>) =>
  hasValue(weanedNumber) && Number(weanedNumber) === 0

/** Some piglets may have been fostered in or out, and a sow who is to go to another house may have been moved. */
export function weaningNews(sow: Nursing, now: PigBreeding, { inPigHouseId }: WeaningChoices): News[] {
  const isWholeLitter = sameId(sow.weanedNumber, sow.number)
  const recounted = recount(sow, 'number', now)
  if (recounted && isWholeLitter) sow.weanedNumber = sow.number
  return [recounted, hasValue(inPigHouseId) && newPlaceOf(sow.known, now)]
}

/** One sow of a batch. */
export interface WeaningRow extends Nursing {
  earNumber: string
  pigBreedingId: Id
  weanedWeight: Id
  inPigHouseColumnsId?: Id
  /** Despite its name, the code of the sow's pen: that is where the platform is sent it. */
  inPigHouseColumnsIdChildStr?: string
}

export const toWeaningRow = (sow: NursingSow): WeaningRow => ({
  earNumber: sow.earNumber,
  pigBreedingId: sow.id,
  weanedNumber: sow.total,
  number: sow.total,
  known: knownPlaceOf(sow),
  weanedWeight: 0,
})

export function totalsOf(rows: readonly WeaningRow[]) {
  const sum = (key: keyof WeaningRow) => rows.reduce((total, row) => total + (Number(row[key]) || 0), 0)
  const weight = sum('weanedWeight')
  return {
    pigNum: sum('weanedNumber'),
    pigWeight: /\.\d\d/.test(String(weight)) ? weight.toFixed(2) : String(weight),
  }
}

/** Asks about litters left at 0 kg while others were weighed. */
export const weighingQuestion = (rows: readonly WeaningRow[]) =>
  batchQuestion('断奶', {
    的断奶窝重为0: passedOver(
      rows.filter(({ weanedNumber }) => Number(weanedNumber)),
      ({ weanedWeight }) => Number(weanedWeight),
    ),
  })

/** What a batch keeps of its common choices, but doesn't send. */
const NOT_SENT = [
  'pigGroupType',
  'pigGroupTypeStr',
  'inPigHouseStr',
  'inPigHouseIdChildStr',
  'inPigHouseColumnsIdChildStr',
] as const

export const weaningsOf = (rows: readonly WeaningRow[], choices: WeaningChoices) =>
  rows.map(({ number: _, known, ...row }) => ({
    ...row,
    ...withoutNames(choices, NOT_SENT),
    ...(isStaying(known, choices.inPigHouseId, row.inPigHouseColumnsId) && { inPigHouseId: '' }),
  }))
