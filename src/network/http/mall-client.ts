import { settings } from '@/common/settings'
import { errorText, isRecord } from '@/common/values'
import { UnsendableFile } from '@/platform'
import { session, watchForNewSession, watchForSignOut } from '../session'
import { BAD_PATH_VALUE, type ApiPath } from './api-path'
import { UNSENDABLE } from './farm-result'
import { presentHeaders, sendForJson, SignedOutError, type Unanswered, type Verb } from './transport'

/** `Doubt` is what a lost answer of this call would mean. */
export interface MallAnswer<Data = unknown, Doubt extends Unanswered = Unanswered> {
  /** Never there in an answer: a call without one rejects. */
  unanswered?: Doubt
  code: number
  message: string
  /** Even a success may come without data. */
  data: Data | null
}

/** Of a call that does no harm when it is sent twice. */
export type RepeatableMallAnswer = MallAnswer<unknown, 'repeatable'>

/** How a mall call fails. The message is meant for the user; there is no code when the mall could not be reached. */
export class MallError extends Error {
  constructor(
    message: string,
    readonly code?: number,
    /** The mall has not answered, so the request may have been carried out all the same. */
    readonly unanswered?: Unanswered,
  ) {
    super(message)
  }
}

const NOT_SIGNED_IN = 401

/** The mall no longer knows the user, as after a night, and could not be made to. */
export const isMallSignedOut = (error: unknown) => error instanceof MallError && error.code === NOT_SIGNED_IN

/** The mall itself said no, so nothing was carried out. */
export const isMallRefusal = (error: unknown): error is MallError =>
  error instanceof MallError && !error.unanswered

/** The mall has looked into what was asked, and said no to that. One that is closed or knows nobody has not. */
export const isMallVerdict = (error: unknown): error is MallError =>
  isMallRefusal(error) && !isMallSignedOut(error)

interface MallOptions {
  /** Resolve with the answer whatever its code. */
  noVerify?: boolean
  /** Leave out the sign-on session's id. */
  noSession?: boolean
  /** Sent twice, it does no more than once. */
  repeatable?: boolean
}

const SESSION_ENDED = 501
const FALLBACK_TEXTS: Record<number, string> = {
  400: '参数校验失败',
  403: '没有相关权限',
  404: '没有找到相关数据',
  501: '系统异常',
}

/** Shop staff have a token of their own, but choose and enter their shop with the ordinary one. */
function needsManagerToken(path: string): boolean {
  return (
    path.startsWith('employee/') &&
    path !== 'employee/merchant/belong/List' &&
    !path.startsWith('employee/merchant/active')
  )
}

/** A call that finds the mall's session ended was not carried out, so it is sent again in a new one. */
async function request<Data, Doubt extends Unanswered = Unanswered>(
  ...call: [verb: Verb, path: ApiPath, data: object, options: MallOptions]
): Promise<MallAnswer<Data, Doubt>> {
  const [, path] = call
  const isOfStaff = !!path && needsManagerToken(path)
  const { mallToken, managerToken } = session.credentials()
  const ended = isOfStaff ? managerToken : mallToken
  // The new session would be that of whoever is signed in by then.
  const hasSignedOut = watchForSignOut('farm')
  try {
    return await exchange(...call)
  } catch (error) {
    if (!path || path.startsWith('login/') || !ended || !isMallSignedOut(error)) throw error
    const renew = isOfStaff ? session.renewStaffToken : session.renewMallToken
    const isRenewed = await renew(ended).catch((reason) => {
      // The user has signed in, so he is told what hinders the mall, not that he should.
      throw new MallError(errorText(reason), NOT_SIGNED_IN)
    })
    if (!isRenewed || hasSignedOut()) throw error
    return exchange(...call)
  }
}

async function exchange<Data, Doubt extends Unanswered>(
  verb: Verb,
  path: ApiPath,
  data: object,
  { noVerify, noSession, repeatable }: MallOptions,
): Promise<MallAnswer<Data, Doubt>> {
  if (!path) throw new MallError(BAD_PATH_VALUE, 400)
  const unanswered = repeatable ? 'repeatable' : 'in doubt'
  const { sessionId, mallToken, managerToken } = session.credentials()
  const headers = presentHeaders({
    sessionId: noSession ? undefined : sessionId,
    [settings.mallTokenHeader]: needsManagerToken(path) ? managerToken : mallToken,
  })
  const isOutdated = watchForNewSession()
  const { status, text, body } = await sendForJson({
    verb,
    url: `${settings.mallBaseUrl}/api/front/${path}`,
    data,
    headers,
    side: 'mall',
  }).catch((error) => {
    if (error instanceof SignedOutError) throw new MallError(error.message)
    if (error instanceof UnsendableFile) throw new MallError(error.message, UNSENDABLE)
    throw new MallError('请求失败', undefined, unanswered)
  })
  // The gateway refuses an upload in plain text.
  if (status === 403 && data instanceof FormData && !isRecord(body)) throw new MallError(text, status)
  if (status === UNSENDABLE && !isRecord(body))
    throw new MallError('文件大小超过限制，请重新上传', UNSENDABLE)
  if (!isRecord(body)) throw new MallError('系统错误', 500, unanswered)
  const answer = { data: null, ...body } as MallAnswer<Data, Doubt>
  if (noVerify || answer.code === 200) return answer
  // A gateway's own error page may be JSON too, but it has no code.
  if (!('code' in body)) throw new MallError(answer.message || '系统错误', 500, unanswered)
  if (answer.code === SESSION_ENDED && !isOutdated()) session.signOut()
  throw new MallError(answer.message || FALLBACK_TEXTS[answer.code] || '系统错误', answer.code)
}

const repeatablePost = <Data = unknown>(path: ApiPath, body: object = {}) =>
  request<Data, 'repeatable'>('POST', path, body, { repeatable: true })

/** Paths have no leading slash; fill values in with `apiPath`. */
export const mallRequest = {
  get: <Data = unknown>(path: ApiPath, query: object = {}) =>
    request<Data, 'repeatable'>('GET', path, query, { repeatable: true }),
  /** A GET that does something, and would do it twice. */
  actingGet: <Data = unknown>(path: ApiPath, query: object = {}) => request<Data>('GET', path, query, {}),
  post: <Data = unknown>(path: ApiPath, body: object = {}, options: MallOptions = {}) =>
    request<Data>('POST', path, body, options),
  /** A POST that writes, but does no more when it is sent twice, such as a delete. */
  repeatablePost,
  /** A POST that only reads, or gives a new session. */
  readingPost: repeatablePost,
  upload: repeatablePost,
}
