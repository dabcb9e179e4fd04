// What the app uses and its oldest engines lack. The lint allows these by name: scripts/no-newer-features.js.

function provide(owner: object, name: string, value: unknown) {
  if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true })
}

function at(this: ArrayLike<unknown>, index: number) {
  const whole = Math.trunc(index) || 0
  return this[whole < 0 ? this.length + whole : whole]
}

for (const list of [Array, String, Object.getPrototypeOf(Uint8Array)]) provide(list.prototype, 'at', at)
provide(Object, 'hasOwn', (owner: object, key: PropertyKey) =>
  Object.prototype.hasOwnProperty.call(owner, key),
)

// Without the property, Vue would write `inert="false"` on all that is not inert. global.css keeps taps out.
if (!Object.hasOwn(HTMLElement.prototype, 'inert')) {
  Object.defineProperty(HTMLElement.prototype, 'inert', {
    get(this: HTMLElement) {
      return this.hasAttribute('inert')
    },
    set(this: HTMLElement, inert: unknown) {
      this.toggleAttribute('inert', !!inert)
      if (inert) this.querySelector<HTMLElement>(':focus')?.blur()
    },
  })
  document.addEventListener('focusin', ({ target }) => {
    if (target instanceof HTMLElement && target.closest('[inert]')) target.blur()
  })
  document.documentElement.classList.add('lacks-inert')
}
