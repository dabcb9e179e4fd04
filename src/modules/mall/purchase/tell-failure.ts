import { errorText } from '@/common/values'
import { MallRefusal } from '@/network/http/mall-client'
import { showError } from '@/runtime'
import { warnUnanswered } from '../kit'

/** For a request that makes an order or takes from the balance: when its answer is lost, it may have done so. */
export async function tellFailure(error: unknown) {
  if (error instanceof MallRefusal) showError(error)
  else await warnUnanswered(errorText(error))
}
