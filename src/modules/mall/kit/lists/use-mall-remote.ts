import { errorText } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import { MallError, type MallAnswer } from '@/network/http/mall-client'
import { useRemote } from '@/page-kit'

/** A mall call's outcome in the form that the page kit's loading states read. */
export async function asResult<Data>(call: Promise<MallAnswer<Data>>): Promise<FarmResult<Data>> {
  try {
    const { message, data } = await call
    return { isOk: true, code: 200, msg: message, data }
  } catch (error) {
    const unanswered = error instanceof MallError && error.code === undefined
    return { isOk: false, code: unanswered ? 404 : 500, msg: errorText(error), data: null }
  }
}

/** `useRemote` for a mall call. It never rejects and toasts nothing; only the newest load counts. */
export const useMallRemote = <Data>(
  load: () => Promise<MallAnswer<Data>>,
  options?: Parameters<typeof useRemote<Data>>[1],
) => useRemote(() => asResult(load()), options)
