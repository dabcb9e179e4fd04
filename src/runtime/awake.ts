// A phone that locks itself ends what its user is waiting for: a command is dropped, an upload or a Bluetooth link breaks.
import { untilScopeEnds } from './hook'

/** The steps of one task follow each other within this time. An iPhone may give no other lock without another tap. */
const BETWEEN_STEPS_MS = 3000
const PAGE_LIMIT_MS = 3 * 60_000

const needs = new Set<symbol>()
let locks: Promise<WakeLockSentinel | undefined>[] = []

/** Older web views have no such lock, and the phone may refuse it. Then it locks itself as ever. */
async function askForLock() {
  try {
    return await navigator.wakeLock.request('screen')
  } catch {
    return undefined
  }
}

/**
 * Keeps the phone from locking itself until the returned function is called. The waiting indicator sees to that by
 * itself, so this is for what goes on without it.
 */
export function keepAwake(): () => void {
  const need = Symbol()
  needs.add(need)
  locks.push(askForLock())
  return () => setTimeout(release, BETWEEN_STEPS_MS, need)
}

function release(need: symbol) {
  needs.delete(need)
  if (needs.size) return
  for (const lock of locks) void lock.then((held) => held?.release())
  locks = []
}

// The phone takes the lock back whenever the page is hidden.
document.addEventListener('visibilitychange', () => {
  if (needs.size && !document.hidden) locks.push(askForLock())
})

/** For a page that shows by itself that it waits for a device: until the page closes, but for three minutes at most. */
export function keepPageAwake() {
  setTimeout(untilScopeEnds(keepAwake()), PAGE_LIMIT_MS)
}
