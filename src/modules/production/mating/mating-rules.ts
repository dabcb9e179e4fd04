import { PigHouseType, PigStatus } from '@/common/farm-codes'
import { sameId } from '@/common/values'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can be mated: reserve, empty, returned, aborted or weaned. */
export const SOWS_TO_MATE = {
  type: SOW,
  pigStatuses: [
    PigStatus.Reserve,
    PigStatus.Empty,
    PigStatus.Returned,
    PigStatus.Aborted,
    PigStatus.Weaned,
  ].join(),
}

export const isInMatingHouse = ({ pigHouseType }: { pigHouseType?: number }) =>
  sameId(pigHouseType, PigHouseType.Mating)
