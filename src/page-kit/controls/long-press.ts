import type { Directive } from 'vue'
import { endPress } from '@/runtime'

const HOLD_MS = 500
const SLIP_PX = 10

type Action = (() => unknown) | undefined

const actions = new WeakMap<HTMLElement, Action>()

/**
 * `v-long-press="action"`, or `v-long-press:3000` for a hold of that many ms. Lifting the finger afterwards taps
 * nothing, and scrolling is no press.
 */
export const vLongPress: Directive<HTMLElement, Action> = {
  mounted(element, { value, arg }) {
    actions.set(element, value)
    let timer: ReturnType<typeof setTimeout> | undefined
    let start = { x: 0, y: 0 }
    const cancel = () => clearTimeout(timer)

    element.style.cssText += 'user-select: none; -webkit-user-select: none; -webkit-touch-callout: none'
    element.addEventListener('pointerdown', ({ x, y }) => {
      cancel()
      start = { x, y }
      timer = setTimeout(
        () => {
          const action = actions.get(element)
          if (!action) return
          endPress()
          action()
        },
        Number(arg ?? HOLD_MS),
      )
    })
    element.addEventListener('pointermove', ({ x, y }) => {
      if (Math.hypot(x - start.x, y - start.y) > SLIP_PX) cancel()
    })
    for (const type of ['pointerup', 'pointerleave', 'pointercancel']) element.addEventListener(type, cancel)
    element.addEventListener('contextmenu', (event) => event.preventDefault())
  },
  updated: (element, { value }) => void actions.set(element, value),
  unmounted: (element) => void actions.delete(element),
}
