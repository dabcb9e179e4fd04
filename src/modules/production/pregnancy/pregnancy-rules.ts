import { pigStatusesFilter, pregnancyResult, pregnancyResultFilter } from '@/common/code-tables'
import { STATES_TO_CHECK } from '@/common/farm-codes'
import { hasValue, sameId } from '@/common/values'
import { codesOf } from '@/record-kit'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can be checked. */
export const SOWS_TO_CHECK = { type: SOW, pigStatuses: STATES_TO_CHECK.join() }

export const RESULTS = codesOf(pregnancyResult)

/**
 * The name of a sow's state, if a colleague has found her otherwise than `result` since she was chosen. The user need
 * be told of that once.
 */
export function foundOtherwise(known: { pigStatus?: number }, now?: number, result?: number) {
  if (!hasValue(now) || !hasValue(known.pigStatus) || sameId(now, known.pigStatus)) return
  const name = pigStatusesFilter(now)?.name
  if (name === pregnancyResultFilter(result)) return
  known.pigStatus = now
  return name
}
