import type { MqttClient } from 'mqtt'
import { settings } from '@/common/settings'
import { createHook } from '@/runtime'

const WARM_UP_DELAY_MS = 4000

type Receiver = (payload: Uint8Array) => void

interface Subscription {
  receivers: Set<Receiver>
  /** The broker has been asked for it, and has not refused. */
  watching?: boolean
  /** The broker has granted or refused it on this connection. */
  answered?: boolean
}

/** One broker subscription serves every receiver of a topic, and lasts until the last has gone. */
const registry = new Map<string, Subscription>()

/** The broker has answered a subscription. */
export const topicAnswered = createHook()
/** The broker is back after an absence, during which messages were lost. */
export const reconnected = createHook()

export const isAnswered = (topic: string) => !!client?.connected && !!registry.get(topic)?.answered

let client: MqttClient | undefined
/** Stands for the wish to be connected while the library is still being fetched. */
let attempt: object | undefined
let warmUp: ReturnType<typeof setTimeout> | undefined

function subscribeWaitingTopics() {
  if (!client?.connected) return
  for (const [topic, entry] of registry) {
    if (entry.watching) continue
    entry.watching = true
    client.subscribe(topic, (error) => {
      if (error) entry.watching = false
      // A refusal counts too: one forbidden topic must not hold up a page's others.
      entry.answered = client?.connected
      topicAnswered.emit()
    })
  }
}

/** Sessions are clean: a broker that lost the connection has forgotten its subscriptions too. */
function forgetSubscriptions() {
  for (const entry of registry.values()) entry.watching = entry.answered = false
}

function deliver(topic: string, payload: Uint8Array) {
  for (const receive of [...(registry.get(topic)?.receivers ?? [])]) {
    try {
      receive(payload)
    } catch (error) {
      console.error(error)
    }
  }
}

async function createClient(ownAttempt: object) {
  const { default: mqtt } = await import('mqtt')
  if (attempt !== ownAttempt) return
  client = mqtt.connect(settings.mqttUrl, {
    clientId: `qrv-uni-${Date.now()}-${Math.random().toString(36).slice(2, 9).padEnd(7, '0')}`,
    clean: true,
    keepalive: 5,
    connectTimeout: 4000,
    username: settings.mqttUsername,
    password: settings.mqttPassword,
    resubscribe: false,
    // A broker that is starting up refuses at first, and the library would then give up for good.
    reconnectOnConnackError: true,
    // Otherwise the library makes a buffer for each of 65,536 numbers as it connects, and keeps them all.
    writeCache: false,
  })
  let wasAway = false
  client.on('close', () => (wasAway = true))
  client.on('connect', () => {
    forgetSubscriptions()
    subscribeWaitingTopics()
    if (wasAway) reconnected.emit()
  })
  client.on('message', deliver)
  // The library reconnects by itself; pages keep the values they have meanwhile.
  client.on('error', (error) => console.warn('MQTT 连接失败...', error.message))
}

function mqttConnect() {
  if (attempt) return subscribeWaitingTopics()
  attempt = {}
  createClient(attempt).catch(() => (attempt = undefined))
}

/** Has the connection ready for the first live page, without making the home page share the line with the library. */
export function mqttConnectSoon() {
  clearTimeout(warmUp)
  warmUp = setTimeout(mqttConnect, WARM_UP_DELAY_MS)
}

/** Ends the client, and with it every subscription on the broker. */
export function mqttRelease() {
  clearTimeout(warmUp)
  client?.end(true)
  client = attempt = undefined
  forgetSubscriptions()
}

/** Returns the function that stops watching. Pages use `useMqtt`, which calls it for them. */
export function watchTopic(topic: string, receiver: Receiver): () => void {
  const entry = registry.get(topic) ?? { receivers: new Set() }
  registry.set(topic, entry)
  entry.receivers.add(receiver)
  mqttConnect()
  return () => {
    entry.receivers.delete(receiver)
    // A list that reloads drops its topics and takes most of them again at once. Those must not lapse on the broker.
    queueMicrotask(() => {
      if (entry.receivers.size || registry.get(topic) !== entry) return
      registry.delete(topic)
      if (entry.watching && client?.connected) client.unsubscribe(topic)
    })
  }
}
