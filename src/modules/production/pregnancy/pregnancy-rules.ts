import { pregnancyResult } from '@/common/code-tables'
import { PigStatus } from '@/common/farm-codes'
import { codesOf } from '@/record-kit'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can be checked: any from her mating until she farrows. */
export const SOWS_TO_CHECK = {
  type: SOW,
  pigStatuses: [
    PigStatus.Mated,
    PigStatus.Empty,
    PigStatus.Returned,
    PigStatus.Aborted,
    PigStatus.Pregnant,
  ].join(),
}

export const RESULTS = codesOf(pregnancyResult)
