import { ageOn, birthOf } from '@/common/dates'
import { hasValue, sameId, type Id } from '@/common/values'
import type { NursingSow, WeaningTask } from '@/network/http/farm-api/production/litters.types'
import type { GroupChoiceValues } from '@/record-kit'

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

/**
 * Takes in how many piglets she nurses by now, for some may have been fostered in or out since she was chosen. True if
 * the user has to look again.
 */
export function isRecounted(sow: Pick<WeanedSow, 'number' | 'weanedNumber'>, live?: number | null): boolean {
  const { number, weanedNumber } = sow
  if (!hasValue(live) || !hasValue(number) || sameId(live, number)) return false
  // All of them were to be weaned, and still are.
  if (sameId(weanedNumber, number)) sow.weanedNumber = live
  sow.number = live
  return true
}

/** One sow of a batch. */
export interface WeaningRow {
  earNumber: string
  pigBreedingId: Id
  weanedNumber?: Id
  /** Her live piglets. */
  number?: number
  /** Where the user knows the sow to be. */
  place?: string
  /** Where she stands by now. */
  pigHouseId?: number
  pigHouseColumnsId?: number
  pigHouseType?: number
  weanedWeight: Id
  inPigHouseColumnsId?: Id
  /** Despite its name, the code of the sow's pen: that is where the platform is sent it. */
  inPigHouseColumnsIdChildStr?: string
}

export const placeOf = ({ pigHouseName, pigColumnsCode }: NursingSow) =>
  [pigHouseName, pigColumnsCode].filter(Boolean).join('/')

export const toWeaningRow = (sow: NursingSow): WeaningRow => ({
  earNumber: sow.earNumber,
  pigBreedingId: sow.id,
  weanedNumber: sow.total,
  number: sow.total,
  place: placeOf(sow),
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
  return rows.map(
    ({ number: _, place: _place, pigHouseId, pigHouseColumnsId: _pen, pigHouseType: _type, ...row }) => ({
      ...row,
      ...shared,
      // Her own pen can't be chosen, for she is in it. So her own house without a pen means that she stays.
      ...(!row.inPigHouseColumnsId && sameId(pigHouseId, inPigHouseId) && { inPigHouseId: '' }),
    }),
  )
}
