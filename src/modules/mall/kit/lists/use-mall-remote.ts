import { until } from '@vueuse/core'
import { errorText } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import { MallError, type MallAnswer } from '@/network/http/mall-client'
import { useRemote, type LoadState } from '@/page-kit'
import { settlesWith } from '../frame/page-part'

/** A mall call's outcome in the form that the page kit's loading states read. */
export async function asResult<Data>(call: Promise<MallAnswer<Data>>): Promise<FarmResult<Data>> {
  try {
    const { message, data } = await call
    return { isOk: true, code: 200, msg: message, data }
  } catch (error) {
    const unanswered = error instanceof MallError ? error.unanswered : undefined
    return { isOk: false, code: unanswered ? 404 : 500, msg: errorText(error), data: null, unanswered }
  }
}

/** A part of a page that loads at once has not settled before. */
export function settlesOnceLoaded<Source extends LoadState>(source: Source): Source {
  if (source.status === 'loading') settlesWith(until(() => source.status).not.toBe('loading'))
  return source
}

/** `useRemote` for a mall call. It never rejects and toasts nothing; only the newest load counts. */
export const useMallRemote = <Data>(
  load: () => Promise<MallAnswer<Data>>,
  options?: Parameters<typeof useRemote<Data>>[1],
) => settlesOnceLoaded(useRemote(() => asResult(load()), options))
