// A pregnant sow's move into a farrowing house.
import { PigHouseType } from '@/common/farm-codes'
import type { Id } from '@/common/values'
import { placeFields, type PenHolder, type PlaceRows } from '@/record-kit'
import type { KnownPlace } from '../pigs-now'
import { PREGNANT_SOWS } from './farrowing-rules'

export const SOWS_TO_TRANSFER = { ...PREGNANT_SOWS, pigHouseTypeNot: PigHouseType.Farrowing }

export interface Destination extends PenHolder {
  inPigHouseId?: Id
  inPigHouseStr?: string
}

export interface TransferRow extends Destination, KnownPlace {
  earNumber: string
  pigBreedingId: Id
}

export const NO_PEN = { inPigHouseColumnsId: '', inPigHouseColumnsIdStr: '' }
export const NO_DESTINATION = { inPigHouseId: '', inPigHouseStr: '', ...NO_PEN }

/** A farrowing house and a pen in it, kept in `values`. */
export const destinationFields = (values: Destination, { house, pen }: PlaceRows = {}) =>
  placeFields(
    values,
    {
      house: 'inPigHouseId',
      houseName: 'inPigHouseStr',
      pen: 'inPigHouseColumnsId',
      penCode: 'inPigHouseColumnsIdStr',
    },
    { house: { houseType: PigHouseType.Farrowing, star: true, ...house }, pen },
  )

export const transferOf = ({ inPigHouseColumnsId, inPigHouseId, pigBreedingId }: Partial<TransferRow>) => ({
  inPigHouseColumnsId,
  inPigHouseId,
  pigBreedingId,
})
