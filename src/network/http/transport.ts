import { isRecord, parseJson } from '@/common/values'
import { fetchInShell, inPhoneShell, UnsendableFile } from '@/platform'
import { watchForSignOut, type Side } from '../session'

export type Verb = 'GET' | 'POST' | 'PUT' | 'DELETE'

/**
 * What is known of a request without an answer: that it may simply be sent again, or that it may have been carried
 * out and would be a second time.
 */
export type Unanswered = 'repeatable' | 'in doubt'

export interface HttpRequest {
  verb: Verb
  url: string
  /** The query of a GET, the body of anything else. */
  data?: object
  /** Send the body as form fields, not as JSON. */
  form?: boolean
  headers?: Record<string, string>
  timeout?: number
  /** An equal request is under way. The browser would have this one wait for its answer. */
  isSecond?: boolean
  /** Whose user asks. @default "farm" */
  side?: Side
}

/** Lists are joined by ","; fields without a value are left out. */
function encodeFields(fields: object = {}): string {
  const text = (value: unknown): string =>
    Array.isArray(value)
      ? value.map(text).join(',')
      : typeof value === 'object'
        ? JSON.stringify(value)
        : String(value)
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(text(value))}`)
    .join('&')
}

export function withQuery(url: string, fields?: object): string {
  const query = encodeFields(fields)
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url
}

function encodeBody({ verb, data, form }: HttpRequest): { body?: string | FormData; type?: string } {
  if (verb === 'GET' || !data) return {}
  if (data instanceof FormData) return { body: data }
  if (form) return { body: encodeFields(data), type: 'application/x-www-form-urlencoded' }
  return { body: JSON.stringify(data), type: 'application/json' }
}

/** The user who asked has signed out. Whoever uses the phone now is not to get his answer, nor hear that it is lost. */
export class SignedOutError extends Error {
  constructor() {
    super('已退出登录')
  }
}

/**
 * Sends one request and reads its answer. Rejects, with a text a user can read, only when none came, or when it came
 * after the user had signed out. `read` must not act on it.
 */
export async function send<T>(request: HttpRequest, read: (response: Response) => Promise<T>): Promise<T> {
  const hasSignedOut = watchForSignOut(request.side ?? 'farm')
  const [outcome] = await Promise.allSettled([exchange(request, read)])
  if (hasSignedOut()) throw new SignedOutError()
  if (outcome.status === 'rejected') throw outcome.reason
  return outcome.value
}

/** A file has a second more for each 100 kB, or a large one would never arrive where reception is weak. */
const BYTES_PER_MS = 100

function timeToSend(body: string | FormData | undefined): number {
  const files = body instanceof FormData ? [...body.values()].filter((part) => part instanceof Blob) : []
  // Android ignores a time limit that is no whole number.
  return Math.ceil(files.reduce((bytes, { size }) => bytes + size, 0) / BYTES_PER_MS)
}

async function exchange<T>(request: HttpRequest, read: (response: Response) => Promise<T>): Promise<T> {
  const { verb, url, data, headers } = request
  const { body, type } = encodeBody(request)
  const timeout = (request.timeout ?? 60_000) + timeToSend(body)
  const timeLimit = new AbortController()
  const timer = setTimeout(() => timeLimit.abort(), timeout)
  try {
    const address = verb === 'GET' ? withQuery(url, data) : url
    const options = {
      method: verb,
      headers: { ...(type && { 'content-type': type }), ...headers },
      body,
      signal: timeLimit.signal,
      ...(request.isSecond && { cache: 'no-store' as const }),
    }
    return await read(
      await (inPhoneShell() ? fetchInShell(address, { ...options, timeout }) : fetch(address, options)),
    )
  } catch (cause) {
    if (cause instanceof UnsendableFile) throw cause
    throw new Error(timeLimit.signal.aborted ? '请求超时' : '网络异常', { cause })
  } finally {
    clearTimeout(timer)
  }
}

const PATIENCE_MS = 8000
let isPersistent = false

/**
 * Where reception fails for a moment, an answer may never come. The reads that `begin` starts at once are sent a second
 * time when that seems so, and the first answer counts.
 */
export function readPersistently<Result>(begin: () => Result): Result {
  isPersistent = true
  try {
    return begin()
  } finally {
    isPersistent = false
  }
}

function firstAnswer<Answer>(ask: (isSecond?: boolean) => Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    let underWay = 0
    function start(isSecond?: boolean) {
      underWay++
      return ask(isSecond).then(resolve, (error) => --underWay || reject(error))
    }
    const timer = setTimeout(start, PATIENCE_MS, true)
    void start().finally(() => clearTimeout(timer))
  })
}

/** An answer's JSON. Its code counts as a number, even where a server writes it as text. */
export function parseAnswer(text: string): unknown {
  const body = parseJson(text)
  if (isRecord(body) && /^\d+$/.test(String(body.code))) body.code = Number(body.code)
  return body
}

/** `body` is absent when the answer is not JSON. */
export function sendForJson(request: HttpRequest): Promise<{ status: number; text: string; body: unknown }> {
  const ask = (isSecond?: boolean) =>
    send({ ...request, isSecond }, async (response) => {
      const text = await response.text()
      return { status: response.status, text, body: parseAnswer(text) }
    })
  return isPersistent ? firstAnswer(ask) : ask()
}

/**
 * Whether it is certain that the request was not carried out: the server says so, or a gateway has refused to pass
 * the request on. Any other page of a gateway's own leaves that open.
 */
export function isRefusal(status: number, body: unknown): boolean {
  if (isRecord(body) && body.code !== undefined) return body.code !== 200
  return status === 501 || (status >= 400 && status < 500 && status !== 408)
}

/** Only the headers that have a value. */
export function presentHeaders(headers: Record<string, string | number | undefined>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).flatMap(([name, value]) => (value ? [[name, String(value)]] : [])),
  )
}
