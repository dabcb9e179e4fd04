import { ageOn, birthOf } from '@/common/dates'
import { PigStatus } from '@/common/farm-codes'
import { hasChanged, hasValue, sameId, type Id } from '@/common/values'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { NursingSow, WeaningTask } from '@/network/http/farm-api/production/litters.types'
import type { News } from '@/page-kit'
import type { GroupChoiceValues } from '@/record-kit'
import { isStaying, placeOf, type KnownPlace } from '../pigs-now'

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

/** A sow and her litter as the weaning form holds them. */
export interface WeanedSow {
  earNumber?: string
  pigBreedingId?: Id
  weanedNumber?: Id
  /** Her live piglets. */
  number?: number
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

/** An entry of the suckling archive. */
export interface Litter extends Omit<WeanedSow, 'pigHouseName'>, Ages {
  pigHouse?: string
}

function sowWith(live: number | undefined, sow: Pick<WeanedSow, 'earNumber' | 'pigColumnsCode'> & Ages) {
  const { earNumber, pigColumnsCode } = sow
  const births = { birth: birthOf(sow.dayAge), litterBirth: birthOf(sow.pigPiggyDayAge) }
  return { earNumber, pigColumnsCode, ...births, number: live, weanedNumber: live }
}

/** Many a weaning is entered later, so the ages wait for its day. */
export const agesOn = (day: string, { birth, litterBirth }: WeanedSow): Ages => ({
  dayAge: ageOn(day, birth),
  pigPiggyDayAge: ageOn(day, litterBirth),
})

/** From a row of the pending list, or a sow's card. */
export const sowOfTask = (task: WeaningTask): WeanedSow => ({
  ...sowWith(task.liveNum, task),
  pigBreedingId: task.id,
  pigHouseId: task.pigHouseId,
  pigHouseName: task.pigHouseName,
  pigColumnsId: task.pigColumnsId,
})

export const sowOfLitter = (litter: Litter): WeanedSow => ({
  ...sowWith(litter.number, litter),
  pigBreedingId: litter.pigBreedingId,
  pigHouseId: litter.pigHouseId,
  pigHouseName: litter.pigHouse,
})

/** The picker gives no ids of her house and pen, and those of a sow chosen before must not stay. A typed count does. */
export const sowOfPick = (sow: NursingSow, before: WeanedSow): WeanedSow => ({
  ...sowWith(sow.total, sow),
  pigBreedingId: sow.id,
  pigHouseName: sow.pigHouseName,
  ...(hasValue(before.weanedNumber) &&
    !sameId(before.weanedNumber, before.number) && { weanedNumber: before.weanedNumber }),
  ...(hasValue(before.pigHouseId) && { pigHouseId: '' }),
  ...(hasValue(before.pigColumnsId) && { pigColumnsId: '' }),
})

/** A count that is yet to be typed is not 0. */
export const weansNone = ({ weanedNumber }: WeanedSow) => hasValue(weanedNumber) && Number(weanedNumber) === 0

/** Takes in, and says, how many piglets a sow nurses by now: some may have been fostered in or out since she was chosen. */
export function recount(sow: Pick<WeanedSow, 'number' | 'weanedNumber'>, now: PigBreeding): News {
  const { earNumber, pigStatus, piggyNumber } = now
  // A litter that is weaned by now may count none.
  if (!sameId(pigStatus, PigStatus.Nursing) || !hasChanged(sow.number, piggyNumber)) return
  // All of them were to be weaned, and still are.
  if (sameId(sow.weanedNumber, sow.number)) sow.weanedNumber = piggyNumber
  sow.number = piggyNumber
  return `${earNumber}的活仔数已更新为${piggyNumber}头`
}

/** One sow of a batch. */
export interface WeaningRow {
  earNumber: string
  pigBreedingId: Id
  weanedNumber?: Id
  /** Her live piglets. */
  number?: number
  known: KnownPlace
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
  known: placeOf({ ...sow, pigHouse: sow.pigHouseName }),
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
export function weighingQuestion(rows: readonly WeaningRow[]): string | undefined {
  const litters = rows.filter(({ weanedNumber }) => Number(weanedNumber))
  const unweighed = litters.filter(({ weanedWeight }) => !Number(weanedWeight))
  if (unweighed.length && unweighed.length < litters.length)
    return `猪只${unweighed.map(({ earNumber }) => earNumber).join('、')}的断奶窝重为0，是否确认进行断奶操作`
}

/** They carry neither the group choice nor the names of what was chosen, nor what was known of the sow. */
export function weaningsOf(rows: readonly WeaningRow[], choices: WeaningChoices) {
  const { weanedDate, inGroupId, inGroupName, inPigHouseIdChild, inPigHouseId, inPigHouseColumnsIdChild } =
    choices
  const shared = {
    weanedDate,
    inGroupId,
    inGroupName,
    inPigHouseIdChild,
    inPigHouseId,
    inPigHouseColumnsIdChild,
  }
  return rows.map(({ number: _, known, ...row }) => ({
    ...row,
    ...shared,
    ...(isStaying(known, inPigHouseId, row.inPigHouseColumnsId) && { inPigHouseId: '' }),
  }))
}
