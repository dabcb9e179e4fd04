import { Aedes } from 'aedes'
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { createWebSocketStream, WebSocketServer } from 'ws'

/** As in `.env.sandbox`. */
export const BROKER_NODE = 'sandbox'
const ACCOUNT = { username: 'qrvt_master', password: 'sandbox-pwd' }
const SERVER_UNAVAILABLE = 3

export async function startBroker() {
  const sockets = new WebSocketServer({ noServer: true })
  const subscriptions = new Map<object, Set<string>>()
  let muted = false
  let outage: { refused: number; end(): void } | undefined
  const aedes = await Aedes.createBroker({
    authenticate(_client, username, password, done) {
      if (!outage) return done(null, username === ACCOUNT.username && String(password) === ACCOUNT.password)
      outage.refused++
      done(Object.assign(new Error('Server unavailable'), { returnCode: SERVER_UNAVAILABLE }), false)
    },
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

    /** Cuts every connection and refuses new ones, which it counts, until `end` is called. */
    goDown() {
      const begun = (outage = { refused: 0, end: () => (outage = undefined) })
      restart()
      return begun
    },

    /** Loses every message, as a sleeping phone does, until the returned function is called. */
    mute() {
      muted = true
      return () => void (muted = false)
    },

    /** The topics that some client is subscribed to now. */
    topics: () => [...new Set([...subscriptions.values()].flatMap((topics) => [...topics]))],

    accept(request: IncomingMessage, socket: Duplex, head: Buffer) {
      sockets.handleUpgrade(request, socket, head, (webSocket) => {
        const client = aedes.handle(createWebSocketStream(webSocket), request)
        webSocket.on('close', () => subscriptions.delete(client))
      })
    },

    publish(topic: string, payload: Uint8Array | object) {
      if (muted) return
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
