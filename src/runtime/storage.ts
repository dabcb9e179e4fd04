import { parseJson } from '@/common/values'

const PREFIX = 'halvessa:'

/** What the phone refused to keep. It lasts until the app closes, so a full disk costs no sign-in. */
const unsaved = new Map<string, string>()

function attempt<T>(action: () => T): T | undefined {
  try {
    return action()
  } catch {
    return undefined
  }
}

/** The phone's key-value storage. It never throws; a corrupt entry counts as absent. */
export const storage = {
  get<T>(key: string): T | undefined {
    return parseJson<T>(unsaved.get(key) ?? attempt(() => localStorage.getItem(PREFIX + key)))
  },

  set(key: string, value: unknown) {
    const text = JSON.stringify(value ?? null)
    storage.remove(key)
    try {
      localStorage.setItem(PREFIX + key, text)
    } catch {
      unsaved.set(key, text)
    }
  },

  remove(key: string) {
    unsaved.delete(key)
    attempt(() => localStorage.removeItem(PREFIX + key))
  },

  clear() {
    unsaved.clear()
    const keys = attempt(() => Object.keys(localStorage)) ?? []
    for (const key of keys) if (key.startsWith(PREFIX)) storage.remove(key.slice(PREFIX.length))
  },
}
