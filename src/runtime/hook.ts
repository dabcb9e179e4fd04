import { getCurrentScope, onScopeDispose } from 'vue'

/** Runs `cleanUp` when the calling page or component ends. Outside any, there is no end. */
export function untilScopeEnds(cleanUp: () => void): () => void {
  if (getCurrentScope()) onScopeDispose(cleanUp)
  return cleanUp
}

export interface Hook<Args extends unknown[] = [], Answer = unknown> {
  /** Listens until the calling scope ends or the returned function is called. */
  on(listener: (...args: Args) => Answer): () => void
  /** A listener that throws is reported and does not keep the others from running. */
  emit(...args: Args): Answer[]
  /** Oldest first. */
  listeners(): ((...args: Args) => Answer)[]
}

export function createHook<Args extends unknown[] = [], Answer = unknown>(): Hook<Args, Answer> {
  const entries = new Set<{ listener: (...args: Args) => Answer }>()
  const listeners = () => [...entries].map(({ listener }) => listener)
  return {
    listeners,
    on(listener) {
      const entry = { listener }
      entries.add(entry)
      return untilScopeEnds(() => entries.delete(entry))
    },
    emit: (...args) =>
      listeners().flatMap((listener) => {
        try {
          return [listener(...args)]
        } catch (error) {
          console.error(error)
          return []
        }
      }),
  }
}
