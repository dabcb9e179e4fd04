import { pregnancyResult } from '@/common/code-tables'
import { codesOf } from '@/record-kit'

/** The pickers' query for the sows that can be checked: any from her mating until she farrows. */
export const SOWS_TO_CHECK = { type: 2, pigStatuses: '2,3,4,5,6' }

export const RESULTS = codesOf(pregnancyResult)
