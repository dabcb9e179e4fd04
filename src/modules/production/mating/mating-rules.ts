import { PigHouseType, STATES_TO_MATE } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can be mated. */
export const SOWS_TO_MATE = { type: SOW, pigStatuses: STATES_TO_MATE.join() }

export const isInMatingHouse = ({ pigHouseType }: { pigHouseType?: number }) =>
  sameId(pigHouseType, PigHouseType.Mating)
