import { parseJson } from '@/common/values'

function attempt<T>(action: () => T): T | undefined {
  try {
    return action()
  } catch {
    return undefined
  }
}

function createStorage(prefix: string) {
  /** What the phone refused to keep. It lasts until the app closes, so a full disk costs no sign-in. */
  const unsaved = new Map<string, string>()

  return {
    get<T>(key: string): T | undefined {
      return parseJson<T>(unsaved.get(key) ?? attempt(() => localStorage.getItem(prefix + key)))
    },

    set(key: string, value: unknown) {
      const text = JSON.stringify(value ?? null)
      try {
        // In one step: another tab must never find the entry missing.
        localStorage.setItem(prefix + key, text)
        unsaved.delete(key)
      } catch {
        this.remove(key)
        unsaved.set(key, text)
      }
    },

    remove(key: string) {
      unsaved.delete(key)
      attempt(() => localStorage.removeItem(prefix + key))
    },

    clear() {
      unsaved.clear()
      const keys = attempt(() => Object.keys(localStorage)) ?? []
      for (const key of keys) if (key.startsWith(prefix)) this.remove(key.slice(prefix.length))
    },
  }
}

/** The phone's key-value storage. It never throws; a corrupt entry counts as absent. */
export const storage = createStorage('halvessa:')

/** For the few entries that belong to the phone and not to its user: signing out leaves them alone. */
export const lastingStorage = createStorage('halvessa-phone:')
