import type { Id } from '@/common/values'
import { untilScopeEnds } from '@/runtime'
import { isAnswered, reconnected, topicAnswered, watchTopic } from './client'
import { fillTopic, resolveFrame, type MessageOf, type TopicParams, type TopicTemplate } from './topics'

export type Mqtt = ReturnType<typeof useMqtt>

/** A subscriber whose topics end with the calling page. They stay while another page is on top. */
export function useMqtt() {
  const watchers = new Map<string, { topic: string; stop(): void }>()
  const waiting = new Set<() => unknown>()
  let ended = false

  /** Subscribing to a topic again replaces its callback, unless the `tag` (a row's id, say) differs. */
  function subscribe<Template extends TopicTemplate>(
    template: Template,
    params: TopicParams,
    callback: (message: MessageOf<Template>) => void,
    tag: Id = '',
  ) {
    const topic = fillTopic(template, params)
    // An answer that arrives after the page has closed must not leave a topic behind.
    if (ended || !topic) return
    const key = `${topic}\n${tag}`
    const previous = watchers.get(key)
    watchers.set(key, {
      topic,
      stop: watchTopic(topic, (payload) => callback(resolveFrame(template, payload))),
    })
    previous?.stop()
  }

  /** Also calls off whatever waits for those topics. */
  function unsubscribeAll() {
    for (const { stop } of watchers.values()) stop()
    watchers.clear()
    waiting.clear()
  }

  function runWaiting() {
    if (!waiting.size || ![...watchers.values()].every(({ topic }) => isAnswered(topic))) return
    const actions = [...waiting]
    waiting.clear()
    for (const action of actions) action()
  }
  topicAnswered.on(runWaiting)

  /** Runs `action` once the broker has taken every topic so far. For a request that is answered by a push. */
  function whenSubscribed(action: () => unknown) {
    if (ended) return
    waiting.add(action)
    runWaiting()
  }

  /** Runs `action` after each absence of the broker, once the topics stand again. Call it during setup. */
  const onReconnect = (action: () => unknown) => reconnected.on(() => whenSubscribed(action))

  untilScopeEnds(() => {
    ended = true
    unsubscribeAll()
  })

  return { subscribe, unsubscribeAll, whenSubscribed, onReconnect }
}
