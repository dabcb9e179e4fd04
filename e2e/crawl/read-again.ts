import { expect, type App } from '../support'
import type { Sample } from './samples'

declare global {
  interface Window {
    /** Has the app check what has become of a write whose answer was lost. */
    checkAgain: () => void
  }
}

/** Runs in the browser. A write's answer is lost; the app's check, due five seconds later, waits for `checkAgain`. */
function loseAnswer() {
  const { setTimeout } = window
  window.setTimeout = ((check: () => void) => {
    window.checkAgain = check
    window.setTimeout = setTimeout
  }) as never
  window.lab.answerLost.emit()
}

/** Runs in the browser. Folds, ticks and fills in what the page in front offers. */
export async function useControls() {
  const page = document.querySelector('.page--top')!
  // A menu closes by itself, and a search might leave nothing to tick.
  const leftAlone = '[aria-haspopup], [type=search], [type=file], [readonly], :disabled, [inert] *'
  const offered = (selector: string) =>
    [...page.querySelectorAll<HTMLInputElement>(selector)].filter(
      (control) => !control.matches(leftAlone) && control.checkVisibility({ visibilityProperty: true }),
    )
  async function tap(control?: HTMLElement) {
    control?.click()
    await new Promise((resolve) => setTimeout(resolve))
  }

  await tap(offered('[role=treeitem][aria-expanded=true] > button').at(-1))
  for (const fold of offered('[aria-expanded=false]')) await tap(fold)
  const groups = new Set<Element | null>()
  for (const tick of offered('[aria-checked=false], [aria-pressed=false]')) {
    // "全选" may have ticked it by now.
    if (!tick.isConnected || tick.matches('[aria-checked=true]') || groups.has(tick.parentElement)) continue
    // One choice of each group is enough.
    if (!tick.matches('[role=checkbox], [role=switch]')) groups.add(tick.parentElement)
    await tap(tick)
  }
  for (const field of offered('input, textarea')) {
    const data = field.value === '7' ? '8' : '7'
    field.focus()
    field.value = data
    field.dispatchEvent(new InputEvent('input', { bubbles: true, data, inputType: 'insertText' }))
    field.blur()
  }
}

/** Runs in the browser. Says how the controls of the page in front stand. */
export function readControls() {
  const controls = document.querySelectorAll<HTMLInputElement>(
    '.page--top :is(input, textarea, [aria-expanded], [aria-checked], [aria-pressed], [aria-selected])',
  )
  return [...controls]
    .filter((control) => control.checkVisibility({ visibilityProperty: true }))
    .map((control) => {
      const { value, ariaExpanded, ariaChecked, ariaPressed, ariaSelected } = control
      const name = control.ariaLabel || control.placeholder || control.innerText
      return [name, value, ariaExpanded, ariaChecked, ariaPressed, ariaSelected].filter(Boolean).join(' ')
    })
}

/** Whatever the user does on a page stays as it is when the app reads the page again by itself. */
export async function expectKept(
  app: App,
  { reveal }: Sample,
  open: () => Promise<unknown>,
  settled: () => Promise<unknown>,
) {
  await app.page.evaluate(loseAnswer)
  await open()
  await settled()
  if (reveal) await app.tap(reveal)
  await app.page.evaluate(useControls)
  await settled()
  const done = await app.page.evaluate(readControls)
  await app.page.evaluate(() => {
    window.checkAgain()
    window.phone.emit('foreground', false)
    const { now } = Date
    Date.now = () => now() + 3600_000
    window.phone.emit('foreground', true)
    Date.now = now
  })
  await settled()
  await expect
    .poll(() => app.page.evaluate(readControls), { message: 'read again' })
    // A long list may by now draw another row.
    .toEqual(expect.arrayContaining(done))
}
