import { Aedes } from 'aedes'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { createWebSocketStream, WebSocketServer } from 'ws'

/** As in `.env.sandbox`. */
export const BROKER_NODE = 'sandbox'
const ACCOUNT = { username: 'qrvt_master', password: 'sandbox-pwd' }

export async function startBroker() {
  const sockets = new WebSocketServer({ noServer: true })
  const subscriptions = new Map<object, Set<string>>()
  const aedes = await Aedes.createBroker({
    authenticate: (_client, username, password, done) =>
      done(null, username === ACCOUNT.username && String(password) === ACCOUNT.password),
  })
  aedes.on('subscribe', (added, client) =>
    subscriptions.set(
      client,
      new Set([...(subscriptions.get(client) ?? []), ...added.map(({ topic }) => topic)]),
    ),
  )
  aedes.on('unsubscribe', (topics, client) =>
    topics.forEach((topic) => subscriptions.get(client)?.delete(topic)),
  )

  /** Cuts every connection and forgets every subscription, as a broker that restarts does. */
  function restart() {
    subscriptions.clear()
    for (const socket of sockets.clients) socket.terminate()
  }

  return {
    restart,

    /** The topics that some client is subscribed to now. */
    topics: () => [...new Set([...subscriptions.values()].flatMap((topics) => [...topics]))],

    accept(request: IncomingMessage, socket: Duplex, head: Buffer) {
      sockets.handleUpgrade(request, socket, head, (webSocket) => {
        const client = aedes.handle(createWebSocketStream(webSocket), request)
        webSocket.on('close', () => subscriptions.delete(client))
      })
    },

    publish(topic: string, payload: Uint8Array | object) {
      const bytes =
        payload instanceof Uint8Array ? Buffer.from(payload) : Buffer.from(JSON.stringify(payload))
      aedes.publish({ cmd: 'publish', topic, payload: bytes, qos: 0, retain: false, dup: false }, () => {})
    },

    close() {
      restart()
      return new Promise<void>((resolve) => aedes.close(resolve))
    },
  }
}
