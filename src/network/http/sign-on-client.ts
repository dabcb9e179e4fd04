import { settings } from '@/common/settings'
import { errorText, isRecord } from '@/common/values'
import { BAD_PATH_VALUE, type ApiPath } from './api-path'
import { isRefusal, sendForJson, type HttpRequest, type Unanswered, type Verb } from './transport'

/** The service's answer, with the payload's fields as it names them. `code` is 0 when none came. */
export type SignOnResult<Payload = object, Doubt extends Unanswered = Unanswered> = {
  isOk: boolean
  code: number
  msg: string
  /** No answer came, so the request may have been carried out all the same. */
  unanswered?: Doubt
} & Partial<Payload>

export interface SignOnOptions extends Pick<HttpRequest, 'data' | 'form' | 'headers'> {
  /** Sent twice, it does no more than once. */
  repeatable?: boolean
}

/** Never rejects: an unreachable service is a result whose `msg` says so. */
export async function signOnRequest<Payload = object, Doubt extends Unanswered = Unanswered>(
  verb: Verb,
  path: ApiPath,
  { repeatable = verb === 'GET' || verb === 'DELETE', ...options }: SignOnOptions = {},
): Promise<SignOnResult<Payload, Doubt>> {
  const failed = (msg: string, unanswered?: Unanswered) =>
    ({ isOk: false, code: 0, msg, unanswered }) as SignOnResult<Payload, Doubt>
  if (!path) return failed(BAD_PATH_VALUE)
  const unanswered = repeatable ? 'repeatable' : 'in doubt'
  try {
    // The service expects the type of a body even where there is none.
    const headers = { ...(!options.data && { 'content-type': 'application/json' }), ...options.headers }
    const { status, body } = await sendForJson({
      verb,
      url: settings.signOnBaseUrl + path,
      ...options,
      headers,
    })
    if (!isRecord(body) || body.code === undefined)
      return failed('系统异常', isRefusal(status, body) ? undefined : unanswered)
    const isOk = body.code === 200
    return { ...body, isOk, msg: body.msg || (isOk ? '' : '系统异常') } as SignOnResult<Payload, Doubt>
  } catch (error) {
    return failed(errorText(error), unanswered)
  }
}

export const endSignOnSession = (sessionId: string) =>
  signOnRequest('GET', '/sso/user/logout', {
    data: { sessionId },
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
  })
