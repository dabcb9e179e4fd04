// Piglets moved from one nursing sow to another.
import { today } from '@/common/dates'
import type { PigBreeding } from '@/network/http/farm-api/production/herd.types'
import type { Fostering, FosteringForm, PigPiggy } from '@/network/http/farm-api/production/suckling.types'
import { required, schemaOf, type Card, type Lines, type Rules, type Shown } from '@/page-kit'
import { remarkLine, signedInOperator } from '@/record-kit'

/** The request, and what the form shows of its two sows. */
export interface FosteringValues extends FosteringForm {
  /** The sow that they are taken from. */
  pigBreedingId?: number
  pigHouseOut?: string
  pigColumnsCodeOut?: string
  numberOut?: number
  dayAgeOut?: number
  pigHouseIn?: string
  pigColumnsCodeIn?: string
  numberIn?: number
  dayAgeIn?: number
  operatorStr?: string
}

export const newFostering = (): FosteringValues => ({ transferDate: today(), ...signedInOperator() })

export const pigletBoardingRules = {
  transferDate: required('请选择寄养日期'),
  pigEarNumberOut: required('请选择转出母猪'),
  pigEarNumberIn: required('请选择转入母猪'),
  transferNumber: () => schemaOf('string').required('请输入寄养头数').moreThan(0, '寄养头数必须大于0'),
  operatorId: required('请选择操作人'),
} satisfies Rules<unknown>

export const sourceOf = (litter: PigPiggy): Partial<FosteringValues> => ({
  pigBreedingId: litter.pigBreedingId,
  pigEarNumberOut: litter.earNumber,
  pigHouseOut: litter.pigHouse,
  pigColumnsCodeOut: litter.pigColumnsCode,
  numberOut: litter.number,
  dayAgeOut: litter.dayAge,
})

export const targetOf = (sow: PigBreeding): Partial<FosteringValues> => ({
  pigEarNumberIn: sow.earNumber,
  pigHouseIn: sow.pigHouse,
  pigColumnsCodeIn: sow.pigColumnsCode,
  numberIn: sow.piggyNumber,
  dayAgeIn: sow.statusDay,
})

export function fosteringOf(values: FosteringValues): FosteringForm {
  const { pigEarNumberIn, pigEarNumberOut, transferDate, transferNumber, operatorId, remark } = values
  return { pigEarNumberIn, pigEarNumberOut, transferDate, transferNumber, operatorId, remark }
}

export const litterFacts = (house: Shown, pen: Shown, piglets: Shown, age: Shown): Lines => [
  ['所在栋舍', house],
  ['所在栏位', pen],
  ['活仔数（头）', piglets],
  ['仔猪日龄（天）', age],
]

export const fosteringCard = (row: Fostering): Card => ({
  title: ['寄养日期', row.transferDate],
  lines: [
    ['转出母猪', row.pigEarNumberOut],
    ['寄养数量', row.transferNumber],
    ['转入母猪', row.pigEarNumberIn],
    ['操作人', row.operatorName],
    remarkLine(row.remark),
  ],
})
