import { pregnancyResult } from '@/common/code-tables'
import { STATES_TO_CHECK } from '@/common/farm-codes'
import { codesOf } from '@/record-kit'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can be checked. */
export const SOWS_TO_CHECK = { type: SOW, pigStatuses: STATES_TO_CHECK.join() }

export const RESULTS = codesOf(pregnancyResult)
