import { createHook, type Hook } from './hook'

/** One end of the line between a page and its opener. */
export interface Channel {
  emit(name: string, payload?: unknown): void
  on<Payload>(name: string, listener: (payload: Payload) => void): void
}

/** Keeps what is sent until somebody listens: a page that has only just loaded misses nothing. */
function createMailbox(): Channel {
  const hooks = new Map<string, Hook<[unknown]>>()
  let held: { name: string; payload: unknown }[] = []
  return {
    emit(name, payload) {
      const hook = hooks.get(name)
      if (hook) hook.emit(payload)
      else held.push({ name, payload })
    },
    on<Payload>(name: string, listener: (payload: Payload) => void) {
      const hook = hooks.get(name) ?? createHook()
      hooks.set(name, hook)
      hook.on((payload) => listener(payload as Payload))
      const due = held.filter((message) => message.name === name)
      held = held.filter((message) => message.name !== name)
      for (const { payload } of due) hook.emit(payload)
    },
  }
}

export function createChannel(): { openerEnd: Channel; pageEnd: Channel } {
  const [toPage, toOpener] = [createMailbox(), createMailbox()]
  return {
    openerEnd: { emit: toPage.emit, on: toOpener.on },
    pageEnd: { emit: toOpener.emit, on: toPage.on },
  }
}
