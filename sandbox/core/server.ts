/*
 * Runs one HTTP server on the loopback address that plays each server in `PROTOCOLS`, serves the
 * app and passes MQTT upgrades to the broker. A request under a server's base is parsed, logged in
 * `received`, perhaps taken over by a fault, and otherwise handled: its endpoint is found, its
 * caller identified, and the handler's result put in that server's envelope. Handlers share one
 * `World`, which keeps their state between requests. Refusals become ordinary answers, while
 * unknown endpoints and crashes are also kept in `problems`.
 */
import { getRequestListener, type HttpBindings } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono, type HonoRequest } from 'hono'
import { once } from 'node:events'
import { readdirSync } from 'node:fs'
import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { setTimeout as sleep } from 'node:timers/promises'
import { startBroker } from './broker'
import { Faults, matches, type RequestPattern } from './faults'
import {
  collectEndpoints,
  findEndpoint,
  Refusal,
  type Call,
  type Endpoint,
  type Received,
  type ServerName,
} from './handlers'
import { PROTOCOLS } from './protocols'
import { World } from './world'

async function loadEndpoints(): Promise<Endpoint[]> {
  const root = new URL('..', import.meta.url)
  const names = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter((name) =>
    name.endsWith('.handlers.ts'),
  )
  const files = []
  // Sorted and imported one at a time, so that endpoints register in the same order however the
  // folder is read.
  for (const name of names.sort()) files.push((await import(new URL(name, root).href)).default)
  return collectEndpoints(files)
}

async function receive(server: ServerName, request: HonoRequest): Promise<Received> {
  const isJson = request.header('content-type')?.includes('json')
  // A body that cannot be parsed becomes `{}`, so the handler still runs and finds its fields
  // missing. The path keeps its leading slash: `/farm/api/x` becomes `/api/x`.
  return {
    server,
    verb: request.method,
    path: new URL(request.url).pathname.slice(PROTOCOLS[server].base.length),
    query: request.query(),
    body: await (isJson ? request.json() : request.parseBody()).catch(() => ({})),
    headers: request.header(),
  }
}

export interface SandboxOptions {
  /** The folder of a built app, or a development server's middleware. */
  app: string | RequestListener
  /** @default any free port */
  port?: number
  log?: (line: string) => void
}

export type Sandbox = Awaited<ReturnType<typeof startSandbox>>

/** Starts every stand-in server and the broker on one loopback port, over a new world. */
export async function startSandbox({ app, port = 0, log = () => {} }: SandboxOptions) {
  const [endpoints, broker] = await Promise.all([loadEndpoints(), startBroker()])
  // Replaces the world's default `publish` and `log`, so that handlers and timers reach the broker
  // and the log through `world` alone.
  const world = Object.assign(new World(), { publish: broker.publish, log })
  const faults = new Faults()
  const received: Received[] = []
  /** Unknown endpoints and handlers that crashed. A test fails on any. */
  const problems: string[] = []

  function problem(text: string) {
    problems.push(text)
    log(text)
    // The text goes under both keys because the servers' envelopes differ in which one they use.
    return Response.json({ code: 500, message: text, msg: text }, { status: 500 })
  }

  world.onTimerError = (error) => {
    // A refusal in a timer has no request to answer, so it is logged without counting as a
    // problem.
    if (error instanceof Refusal) log(`A simulated device was refused: ${error.message}`)
    else problem(`A timer crashed: ${(error as Error).stack}`)
  }

  async function handle(request: Received): Promise<Response> {
    const name = `${request.verb} ${request.path} (${request.server})`
    const found = findEndpoint(endpoints, request)
    if (!found) return problem(`The sandbox has no ${name}`)
    const protocol = PROTOCOLS[request.server]
    try {
      const caller = protocol.identify(request, world)
      // The `catch` below turns this into the server's envelope. An open endpoint goes on instead,
      // with `account` undefined.
      if (caller instanceof Refusal && !found.endpoint.open) throw caller
      const account = caller instanceof Refusal ? undefined : caller
      const call = {
        ...request,
        world,
        account,
        params: found.params,
        farmId: Number(request.headers['pig-farm-id']),
      }
      const data = await found.endpoint.handler(call as Call<never, never>)
      // JSON leaves out an undefined `data`, so a handler that returns nothing answers with `data:
      // null`.
      return data instanceof Response ? data : Response.json(protocol.success(data ?? null))
    } catch (error) {
      if (error instanceof Refusal) return Response.json(protocol.refusal(error.message, error.code))
      return problem(`${name} crashed: ${(error as Error).stack}`)
    }
  }

  const router = new Hono<{ Bindings: HttpBindings }>()
  for (const [server, { base }] of Object.entries(PROTOCOLS)) {
    router.all(`${base}/*`, async ({ req, env }) => {
      const request = await receive(server as ServerName, req)
      // Handlers keep what they are sent and change it later; the log must show what arrived.
      received.push({
        ...request,
        body: req.header('content-type')?.includes('json')
          ? structuredClone(request.body)
          : { ...request.body },
      })
      const fault = faults.take(request)
      // Drawn before the handler runs, so that delays follow the order in which requests were read
      // and not the order in which they finish.
      const delay = faults.nextDelay()
      const response = await (fault ? fault(request, () => handle(request)) : handle(request))
      if (delay) await sleep(delay)
      if (!response) env.incoming.socket.destroy()
      return response ?? new Response()
    })
  }
  if (typeof app === 'string') router.use(serveStatic({ root: app }))

  const listener = getRequestListener(router.fetch, { overrideGlobalObjects: false })
  // The slash after the base leaves a path such as `/farmhouse` to the app.
  const isForServers = (url = '') => Object.values(PROTOCOLS).some(({ base }) => url.startsWith(`${base}/`))
  const server = createServer((request, response) =>
    (typeof app === 'string' || isForServers(request.url) ? listener : app)(request, response),
  )
  server.on('upgrade', (request, socket, head) =>
    request.url === '/mqtt' ? broker.accept(request, socket, head) : socket.destroy(),
  )
  // With port 0 the system picks the port, which can be read only once the server is listening.
  await once(server.listen(port, '127.0.0.1'), 'listening')
  world.origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`

  return {
    url: world.origin,
    world,
    broker,
    faults,
    problems,
    /** What the servers were sent, oldest first. */
    requests: <Body = Record<string, unknown>>(pattern: RequestPattern) =>
      received.filter((request) => matches(pattern, request)) as Received<Body>[],

    async close() {
      // Timers stop first, so that none acts on a closed broker. The broker then cuts its
      // WebSockets, which `closeAllConnections` does not cover, and open HTTP connections would
      // hold up the `close` event.
      world.end()
      await broker.close()
      server.closeAllConnections()
      await once(server.close(), 'close')
    },
  }
}
