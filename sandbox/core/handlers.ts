import type { Account } from '../accounts/directory'
import type { World } from './world'

export type ServerName = 'farm' | 'admin' | 'customer' | 'service' | 'signOn' | 'mall' | 'files'

export interface Received<Body = Record<string, unknown>> {
  server: ServerName
  verb: string
  /** Under the server's base. */
  path: string
  query: Record<string, string | undefined>
  /** JSON or form fields; the files of an upload. */
  body: Body
  /** By lower-case name. */
  headers: Record<string, string | undefined>
}

export interface Call<Body = Record<string, unknown>, Caller = Account> extends Received<Body> {
  world: World
  /** The path's `:named` segments. */
  params: Record<string, string | undefined>
  account: Caller
  /** The farm named in the request's header. */
  farmId: number
}

/** Returns the answer's `data`; or `whole(body)` or a `Response` to write the answer itself. */
type Handler<Body, Caller> = (call: Call<Body, Caller>) => unknown

type Register<Caller> = Record<
  'get' | 'post' | 'put' | 'delete',
  <Body = Record<string, unknown>>(path: string, handler: Handler<Body, Caller>) => void
>

/** Endpoints check the caller's token; those under `open` also serve a stranger. */
type Server = Register<Account> & { open: Register<Account | undefined> }

export type Servers = Record<ServerName, Server>

export interface Endpoint {
  server: ServerName
  verb: string
  segments: string[]
  open: boolean
  handler: Handler<never, never>
}

/** The default export of a `*.handlers.ts` file. The sandbox finds these files by their name. */
export const defineHandlers = (register: (servers: Servers) => void) => register

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: number,
  ) {
    super(message)
  }
}

/** Ends a handler with the server's refusal: `pigs.find(…) ?? refuse('猪只不存在')`. */
export function refuse(message: string, code = 500): never {
  throw new Refusal(message, code)
}

export const whole = (body: object) => Response.json(body)

// The mall's image host ends in a doubled slash.
const segmentsOf = (path: string) => path.replace(/^\/+/, '').split('/')
const isParam = (segment: string) => segment.startsWith(':')

export function collectEndpoints(files: ((servers: Servers) => void)[]): Endpoint[] {
  const endpoints = new Map<string, Endpoint>()

  function registerFor<Caller>(server: ServerName, open: boolean): Register<Caller> {
    const add = (verb: string) => (path: string, handler: Handler<never, never>) => {
      const key = `${server} ${verb} ${path.replace(/^\//, '').replace(/:\w+/g, ':')}`
      if (endpoints.has(key)) throw new Error(`Two handlers for ${key}`)
      endpoints.set(key, { server, verb, segments: segmentsOf(path), open, handler })
    }
    return { get: add('GET'), post: add('POST'), put: add('PUT'), delete: add('DELETE') }
  }

  const servers = new Proxy({} as Servers, {
    get: (_, name: ServerName): Server => ({ ...registerFor(name, false), open: registerFor(name, true) }),
  })
  for (const register of files) register(servers)
  // A fixed segment wins over a named one, whichever file comes first.
  return [...endpoints.values()].sort(
    (a, b) => a.segments.filter(isParam).length - b.segments.filter(isParam).length,
  )
}

export function findEndpoint(endpoints: Endpoint[], { server, verb, path }: Received) {
  const given = segmentsOf(path).map(decodeURIComponent)
  const endpoint = endpoints.find(
    (candidate) =>
      candidate.server === server &&
      candidate.verb === verb &&
      candidate.segments.length === given.length &&
      candidate.segments.every((segment, index) => isParam(segment) || segment === given[index]),
  )
  const params = endpoint?.segments.flatMap((segment, index) =>
    isParam(segment) ? [[segment.slice(1), given[index]]] : [],
  )
  return endpoint && { endpoint, params: Object.fromEntries(params ?? []) as Call['params'] }
}
