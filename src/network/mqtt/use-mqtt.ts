import type { Id } from '@/common/values'
import { untilScopeEnds } from '@/runtime'
import { watchTopic } from './client'
import { fillTopic, resolveFrame, type MessageOf, type TopicParams, type TopicTemplate } from './topics'

/** A subscriber whose topics end with the calling page. They stay while another page is on top. */
export function useMqtt() {
  const watchers = new Map<string, () => void>()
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
    const stopPrevious = watchers.get(key)
    watchers.set(
      key,
      watchTopic(topic, (payload) => callback(resolveFrame(template, payload))),
    )
    stopPrevious?.()
  }

  function unsubscribeAll() {
    for (const stop of watchers.values()) stop()
    watchers.clear()
  }

  untilScopeEnds(() => {
    ended = true
    unsubscribeAll()
  })

  return { subscribe, unsubscribeAll }
}
