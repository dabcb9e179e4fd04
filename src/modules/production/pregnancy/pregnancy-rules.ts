import { pigStatusesFilter, pregnancyResult, pregnancyResultFilter } from '@/common/code-tables'
import { PigStatus, STATES_TO_CHECK } from '@/common/farm-codes'
import { hasValue, sameId } from '@/common/values'
import type { PregnancyTask } from '@/network/http/farm-api/production/breeding-events.types'
import { codesOf } from '@/record-kit'
import { SOW } from '../sexes'

/** The pickers' query for the sows that can be checked. */
export const SOWS_TO_CHECK = { type: SOW, pigStatuses: STATES_TO_CHECK.join() }

export const RESULTS = codesOf(pregnancyResult)

/** A sow's state and its day as the form knows them. A row of the pending list may tell only when she was mated. */
export const stateOf = (sow?: Partial<PregnancyTask>) => ({
  pigStatus: sow?.pigStatus,
  since: (sow?.statusTime ?? sow?.matingDate)?.slice(0, 10),
})

/**
 * The name of a sow's state, if a colleague has checked her since she was chosen, or has even had her mated again. The
 * user need be told of that once, and not of the result that he has `sent` himself without getting an answer.
 */
export function checkedMeanwhile(
  known: ReturnType<typeof stateOf>,
  sow?: Partial<PregnancyTask>,
  sent?: number,
) {
  const now = stateOf(sow)
  if (!hasValue(now.pigStatus) || !hasValue(known.pigStatus)) return
  const isSame = sameId(now.pigStatus, known.pigStatus)
  const isMatedAnew =
    sameId(now.pigStatus, PigStatus.Mated) && known.since && now.since && now.since !== known.since
  if (isSame && !isMatedAnew) return
  const name = pigStatusesFilter(now.pigStatus)?.name
  if (name === pregnancyResultFilter(sent)) return
  Object.assign(known, now)
  return isSame ? `${name}（${now.since}）` : name
}
