import { createHook, type Hook } from './hook'

export type PageEvent<Payload = void> = Pick<Hook<[Payload]>, 'on' | 'emit'>

const bus = new Map<string, Hook<[never]>>()

/** A named event between pages. A listener ends with its page and never removes another's. */
export function defineEvent<Payload = void>(name: string): PageEvent<Payload> {
  if (!bus.has(name)) bus.set(name, createHook())
  return bus.get(name) as PageEvent<Payload>
}

/** Asks the lists beneath a form to load again. */
export const refreshList = defineEvent('refreshList')

/**
 * A write got no answer and may have been carried out, so whatever is on show may be out of date. The kits' lists and
 * records load again by themselves.
 */
export const answerLost = defineEvent('answerLost')

/**
 * A write was refused or held back, mostly because somebody else has changed what it is about. The lists in front may
 * still offer that, and read again at once. So may the pages beneath, which do when the user comes back to them.
 */
export const writeRefused = defineEvent('writeRefused')

/** The app came to the foreground, or left it. */
export const appShown = defineEvent('appShown')
export const appHidden = defineEvent('appHidden')

export let isInFront = true
appShown.on(() => (isInFront = true))
appHidden.on(() => (isInFront = false))
