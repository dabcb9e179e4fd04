// The house and pen to which a sow may go with her mating, farrowing or weaning.
import { hasValue, sameId } from '@/common/values'
import type { MovedInto } from '@/network/http/farm-api/production/herd.types'
import { placeFields, type PigIds } from '@/record-kit'
import { lookAtPigs, newPlaceOf, type KnownPlace } from './pigs-now'

/** The rows of a mating and of a farrowing. */
export const sowMoveFields = <Values extends MovedInto>(values: Values) =>
  placeFields(values, { house: 'inHouseId', houseName: 'inHouseStr', pen: 'inColId', penCode: 'inColIdStr' })

/** The last look at a sow who is to go to another house: a colleague may have moved her since she was chosen. */
export const lookAtSowMove = (known: () => (PigIds & KnownPlace) | undefined) =>
  lookAtPigs(({ inHouseId }: MovedInto) => [hasValue(inHouseId) && known()], newPlaceOf)

/** Her own pen can't be chosen, for she is in it. So her own house without a pen means that a sow stays. */
export const isStaying = (sow: KnownPlace | undefined, house: unknown, pen: unknown) =>
  !hasValue(pen) && sameId(sow?.pigHouseId, house)

/** A mating or a farrowing as it is sent: a sow who stays in her pen goes to no house. */
export const withSowMove = <Values extends MovedInto>(values: Values, sow?: KnownPlace): Values =>
  isStaying(sow, values.inHouseId, values.inColId) ? { ...values, inHouseId: '', inHouseStr: '' } : values
