import { errorText } from '@/common/values'
import { isMallRefusal } from '@/network/http/mall-client'
import { showError } from '@/runtime'
import { warnUnanswered } from '../kit'

/** For a request that makes an order or takes from the balance: when its answer is lost, it may have done so. */
export async function tellFailure(error: unknown) {
  if (isMallRefusal(error)) showError(error)
  else await warnUnanswered(errorText(error))
}
