import type { Received } from './handlers'
import { PROTOCOLS } from './protocols'

/** "POST /api/farm" or "/api/farm": the end of a path, with or without a verb. Or a pattern over "VERB /base/path". */
export type RequestPattern = string | RegExp

export function matches(pattern: RequestPattern, { server, verb, path }: Received): boolean {
  const address = PROTOCOLS[server].base + path
  if (pattern instanceof RegExp) return pattern.test(`${verb} ${address}`)
  const [, wantedVerb = verb, ending = ''] = /^(?:([A-Z]+) )?\/?(.*)$/.exec(pattern) ?? []
  return wantedVerb === verb && address.endsWith(`/${ending}`)
}

/** Answers in the handler's place. Nothing means that the connection is cut. */
type Fault = (
  request: Received,
  handle: () => Promise<Response>,
) => Promise<Response | undefined> | Response | undefined

/** Lets a test make endpoints misbehave. Each method returns the function that ends its fault. */
export class Faults {
  private active: { pattern: RequestPattern; fault: Fault; times: number }[] = []
  private lateness = 0
  private seed = 0

  /** From now on each answer arrives up to `ms` late, so that they overtake one another: the same `ms`, the same way. */
  delayAnswers(ms: number) {
    this.lateness = this.seed = ms
  }

  /** How late the next answer arrives. */
  nextDelay(): number {
    this.seed = (this.seed * 48_271) % 2_147_483_647
    return (this.seed / 2_147_483_647) * this.lateness
  }

  private add(pattern: RequestPattern, fault: Fault, times = Infinity) {
    const entry = { pattern, fault, times }
    this.active.unshift(entry)
    return () => void (entry.times = 0)
  }

  take(request: Received): Fault | undefined {
    const entry = this.active.find(({ pattern, times }) => times > 0 && matches(pattern, request))
    if (entry) entry.times--
    return entry?.fault
  }

  /** Refuses in the server's own envelope. */
  refuse(pattern: RequestPattern, message: string, { code = 500, times = Infinity } = {}) {
    return this.add(pattern, ({ server }) => Response.json(PROTOCOLS[server].refusal(message, code)), times)
  }

  /** Succeeds with this `data`. */
  succeed(pattern: RequestPattern, data: unknown, { times = Infinity } = {}) {
    return this.add(pattern, ({ server }) => Response.json(PROTOCOLS[server].success(data)), times)
  }

  /** Answers exactly this body: a record as JSON, a text as it is. */
  answer(pattern: RequestPattern, body: object | string, { times = Infinity } = {}) {
    return this.add(
      pattern,
      () => (typeof body === 'string' ? new Response(body) : Response.json(body)),
      times,
    )
  }

  /** The server cannot be reached. */
  disconnect(pattern: RequestPattern) {
    return this.add(pattern, () => undefined)
  }

  /** The next request is handled, but the gateway gives up on its answer. */
  loseAnswer(pattern: RequestPattern) {
    const timeOut = () => new Response('Gateway Timeout', { status: 504 })
    return this.add(pattern, (_request, handle) => handle().then(timeOut), 1)
  }

  /** The gateway gives up on the next request, which is handled only when the returned function is called. */
  handleLate(pattern: RequestPattern) {
    let carryOut = () => {}
    const due = new Promise<void>((resolve) => (carryOut = resolve))
    const timeOut = () => new Response('Gateway Timeout', { status: 504 })
    this.add(pattern, (_request, handle) => (void due.then(handle), timeOut()), 1)
    return carryOut
  }

  /** The next request is handled at once, but its answer arrives only when the returned function is called. */
  hold(pattern: RequestPattern, { times = 1 } = {}) {
    let release = () => {}
    const released = new Promise<void>((resolve) => (release = resolve))
    this.add(pattern, async (_request, handle) => (await Promise.all([handle(), released]))[0], times)
    return release
  }
}
