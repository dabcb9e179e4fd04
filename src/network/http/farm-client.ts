import { settings } from '@/common/settings'
import { errorText, isRecord } from '@/common/values'
import { UnsendableFile } from '@/platform'
import { session, watchForNewSession } from '../session'
import { BAD_PATH_VALUE, type ApiPath } from './api-path'
import { failure, success, UNSENDABLE, type FarmResult } from './farm-result'
import {
  isRefusal,
  parseAnswer,
  presentHeaders,
  readPersistently,
  send,
  sendForJson,
  SignedOutError,
  type Unanswered,
  type Verb,
} from './transport'

interface Envelope {
  code?: number
  msg?: string
  message?: string
  flag?: unknown
  data?: unknown
}

const TOKEN_EXPIRED = 401
const SESSION_ENDED = 501
const ACCOUNT_INCOMPLETE = 2000
const FOLLOW_UP_QUESTION = 2001

const CUSTOMER_PREFIX = 'ostrelagri'
const ADMIN_PREFIX = '/admin'

/** Only a path's fixed beginning chooses the server; a value filled into it never can. */
function urlOf(path: string): string {
  if (path.startsWith(CUSTOMER_PREFIX)) return settings.customerBaseUrl + path.slice(CUSTOMER_PREFIX.length)
  if (path.startsWith(ADMIN_PREFIX)) return settings.adminBaseUrl + path.slice(ADMIN_PREFIX.length)
  return settings.farmBaseUrl + path
}

/** The session's headers, as far as it has them. */
function farmHeaders(): Record<string, string> {
  const { sessionId, token, farmId } = session.credentials()
  return presentHeaders({
    sessionId,
    'pig-farm-id': farmId,
    'qrv-cloud-token': token,
    token,
    Authorization: token,
  })
}

// Ordinary requests carry these even when signed out.
const EMPTY_HEADERS = { 'pig-farm-id': '', 'qrv-cloud-token': '', token: '', Authorization: '' }

let newSignIn: Promise<unknown> | undefined

async function signInAgainOnce() {
  if (newSignIn) return
  // The first request after a phone's sleep is often lost, and all reads wait for this one.
  newSignIn = readPersistently(session.signInAgain)
  try {
    await newSignIn
  } finally {
    newSignIn = undefined
  }
}

let isRead = false

/**
 * The first call that meets an expired token gets a new one, but fails itself, as do all that meet it meanwhile. The
 * reads that `begin` starts at once are sent once more then, and whoever has asked hears only what comes of that.
 */
export function readSignedIn<Result>(begin: () => Result): Result {
  // One may begin within another.
  const wasRead = isRead
  isRead = true
  try {
    return begin()
  } finally {
    isRead = wasRead
  }
}

/** Every page is being replaced, so the caller is never told. */
function abandon(): Promise<never> {
  newSignIn = undefined
  return new Promise(() => {})
}

async function toFarmResult(body: Envelope): Promise<FarmResult> {
  const { code, msg, message, flag, data } = body
  if (code === TOKEN_EXPIRED) await signInAgainOnce()
  if (code !== undefined && ![200, 0, SESSION_ENDED, ACCOUNT_INCOMPLETE, FOLLOW_UP_QUESTION].includes(code))
    return failure(message, { refusal: code })
  if (flag) return { isOk: true, code: 200, msg: message || '操作成功', data: body }
  if (code === SESSION_ENDED) {
    session.onEnded()
    return abandon()
  }
  if (code === ACCOUNT_INCOMPLETE) return session.onIncomplete() ? abandon() : failure(message)
  if (code === FOLLOW_UP_QUESTION) return { isOk: true, code, msg: message || msg || '系统异常', data: body }
  if (code === undefined) return failure(msg)
  return { isOk: code === 200, code, msg: msg || (code === 200 ? '操作成功' : '系统异常'), data }
}

function failedStatus(status: unknown): FarmResult<never> {
  if (status === SESSION_ENDED) session.signOut()
  if (status === ACCOUNT_INCOMPLETE) session.onIncomplete()
  return failure()
}

interface RequestOptions {
  form?: boolean
  /** Another server than the path would choose. */
  base?: string
  /** A body without a code, or with 0, is a success too. */
  codeOptional?: boolean
  /** What a lost answer means. By default, only a POST is in doubt. */
  unanswered?: Unanswered
}

async function readAnswer(status: number, body: unknown, codeOptional?: boolean): Promise<FarmResult> {
  if (status !== 200) {
    const hasEnvelope =
      isRecord(body) && typeof body.code === 'number' && body.code !== 200 && status !== SESSION_ENDED
    // A refusal may come under an error status too; it keeps its message, and a 401 its new sign-in.
    const result = hasEnvelope ? await toFarmResult(body) : undefined
    return result?.code === 404 ? result : failedStatus(status)
  }
  if (!isRecord(body)) return failure()
  return codeOptional && !body.code ? success(body.data) : toFarmResult(body)
}

/** Sends it `again` if the first try has met an expired sign-in, and there is a new one. */
export async function sendSignedIn<Result extends FarmResult>(
  send: () => Promise<Result>,
  again = send,
): Promise<Result> {
  const { token, sessionId } = session.credentials()
  const result = await send()
  if (result.refusal !== TOKEN_EXPIRED) return result
  await newSignIn?.catch(() => {})
  const now = session.credentials()
  return now.token === token || now.sessionId !== sessionId ? result : again()
}

type Call = [verb: Verb, path: ApiPath, data?: object, options?: RequestOptions]

export function farmRequest<Data>(...call: Call): Promise<FarmResult<Data>> {
  const send = () => exchange<Data>(...call)
  return isRead ? sendSignedIn(send, () => readPersistently(send)) : send()
}

async function exchange<Data>(
  verb: Verb,
  path: ApiPath,
  data?: object,
  {
    form = false,
    base,
    codeOptional,
    unanswered = verb === 'POST' ? 'in doubt' : 'repeatable',
  }: RequestOptions = {},
): Promise<FarmResult<Data>> {
  if (!path) return failure(BAD_PATH_VALUE)
  try {
    const headers = { ...EMPTY_HEADERS, ...farmHeaders() }
    const { token } = session.credentials()
    const isOutdated = watchForNewSession()
    const { status, body } = await sendForJson({
      verb,
      url: base ? base + path : urlOf(path),
      data,
      form,
      headers,
      timeout: 90_000,
    })
    const verdict = isRecord(body) ? (body.code ?? status) : status
    if (isOutdated() && (verdict === SESSION_ENDED || verdict === ACCOUNT_INCOMPLETE)) return failure()
    // A new token, which another call has got meanwhile, must not be renewed for this late answer.
    if (verdict === TOKEN_EXPIRED && session.credentials().token !== token)
      return failure(isRecord(body) ? String(body.message ?? '') : '', { refusal: TOKEN_EXPIRED })
    const result = (await readAnswer(status, body, codeOptional)) as FarmResult<Data>
    return result.isOk || isRefusal(status, body) ? result : { ...result, unanswered }
  } catch (error) {
    return failure(errorText(error), error instanceof SignedOutError ? {} : { unanswered })
  }
}

/**
 * What the platform answers to an upload, or in place of a document. Unlike an ordinary request, one that meets the end
 * of the session signs out everywhere.
 */
const readFileAnswer = async (body: Envelope): Promise<FarmResult> =>
  body.code === SESSION_ENDED || body.code === ACCOUNT_INCOMPLETE
    ? failedStatus(body.code)
    : toFarmResult(body)

/** Uploads files in one request, each under its own field name. Those that meet an expired sign-in are sent again. */
export const uploadFilesRequest = <Data>(
  path: string,
  files: readonly { name: string; file: Blob }[],
): Promise<FarmResult<Data>> => sendSignedIn(() => sendFiles<Data>(path, files))

async function sendFiles<Data>(
  path: string,
  files: readonly { name: string; file: Blob }[],
): Promise<FarmResult<Data>> {
  const data = new FormData()
  for (const { name, file } of files) data.append(name, file)
  try {
    const { status, text, body } = await sendForJson({
      verb: 'POST',
      url: settings.farmBaseUrl + path,
      data,
      headers: farmHeaders(),
    })
    if (status === UNSENDABLE) return failure('文件大小超过限制，请重新上传', { refusal: UNSENDABLE })
    if (isRecord(body) && (status === 200 || isRefusal(status, body)))
      return (await readFileAnswer(body)) as FarmResult<Data>
    if (status !== 200) return failure(`请求失败，状态码: ${status}`)
    return failure(text ? `响应不是有效的JSON: ${text.slice(0, 100)}...` : '无效的响应数据')
  } catch (error) {
    return failure(errorText(error), error instanceof UnsendableFile ? { refusal: UNSENDABLE } : {})
  }
}

function fileNameOf(response: Response): string {
  const name = /filename\*?=(?:utf-8'')?"?([^";]+)/i.exec(
    response.headers.get('content-disposition') ?? '',
  )?.[1]
  // Without an ending, no phone could open it.
  return new URLSearchParams(`name=${name ?? 'download.xlsx'}`).get('name') ?? 'download'
}

export async function downloadFileRequest(path: string): Promise<FarmResult<File>> {
  try {
    const { status, content, name } = await send(
      { verb: 'GET', url: settings.farmBaseUrl + path, headers: farmHeaders() },
      async (response) => ({
        status: response.status,
        content: await response.blob(),
        name: fileNameOf(response),
      }),
    )
    // A refusal comes as JSON, mostly under status 200, and is no document.
    const refusal = content.type.includes('json') ? parseAnswer(await content.text()) : undefined
    if (isRecord(refusal) && refusal.code !== 200) return failure((await readFileAnswer(refusal)).msg)
    if (status !== 200 || content.type.includes('json')) return failedStatus(status)
    return {
      isOk: true,
      code: 200,
      msg: '下载成功',
      data: new File([content], name, { type: content.type }),
    }
  } catch {
    return failure('网路异常，下载失败')
  }
}
