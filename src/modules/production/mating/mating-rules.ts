import { sameId } from '@/common/values'

const MATING_HOUSE = 2

/** The pickers' query for the sows that can be mated: reserve, empty, returned, aborted or weaned. */
export const SOWS_TO_MATE = { type: 2, pigStatuses: '1,3,4,5,8' }

export const isInMatingHouse = ({ pigHouseType }: { pigHouseType?: number }) =>
  sameId(pigHouseType, MATING_HOUSE)
