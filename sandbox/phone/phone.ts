/** The simulated phone, as `window.phone`: tests and the browser's console steer it from there. */
export interface Phone {
  /** How the phone behaves. Each ability names its settings and their defaults. */
  settings: Record<string, unknown>
  /** What the app has asked of the phone, oldest first. */
  calls: { name: string; detail: unknown }[]
  /** Makes something happen on the phone, such as a notification. */
  emit(event: string, detail?: unknown): void
}

declare global {
  interface Window {
    phone: Phone
    /** Settings for the phone to start with. */
    phonePreset?: Phone['settings']
  }
}

const events = new EventTarget()

const phone: Phone = (window.phone = {
  settings: { ...Object.fromEntries(new URLSearchParams(location.search)), ...window.phonePreset },
  calls: [],
  emit: (event, detail) => void events.dispatchEvent(new CustomEvent(event, { detail })),
})

export const setting = <Value>(name: string, otherwise: Value) =>
  name in phone.settings ? (phone.settings[name] as Value) : otherwise

export const record = (name: string, detail?: unknown) => void phone.calls.push({ name, detail })

export function onPhone<Detail>(event: string, listener: (detail: Detail) => void): () => void {
  const handler = (fired: Event) => listener((fired as CustomEvent<Detail>).detail)
  events.addEventListener(event, handler)
  return () => events.removeEventListener(event, handler)
}

/** Puts simulated methods on one of the platform layer's abilities. */
export const simulate = <Ability extends object>(ability: Ability, methods: Partial<Ability>) =>
  void Object.assign(ability, methods)
