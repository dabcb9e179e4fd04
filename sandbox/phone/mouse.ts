// Turns the mouse's events into touches, and does nothing on a touch screen.
import '@vant/touch-emulator'

const SLIP_PX = 10

function sidewaysScroller(element: Element | null): Element | undefined {
  if (!element) return undefined
  const scrolls =
    element.scrollWidth > element.clientWidth &&
    ['auto', 'scroll'].includes(getComputedStyle(element).overflowX)
  return scrolls ? element : sidewaysScroller(element.parentElement)
}

/** Lets a mouse swipe, pull, turn wheels and move strips sideways as a finger does. */
export function makeMouseAFinger() {
  let press: { x: number; y: number; strip?: Element; scrollLeft: number } | undefined
  const capture = { capture: true }

  // A press that keeps its mouse events to itself, as on a tour's buttons, must not be measured from the one before it.
  addEventListener('pointerdown', () => (press = undefined), capture)
  addEventListener(
    'mousedown',
    ({ x, y, target }) => {
      const strip = sidewaysScroller(target as Element)
      press = { x, y, strip, scrollLeft: strip?.scrollLeft ?? 0 }
    },
    capture,
  )
  addEventListener('mousemove', ({ x, buttons }) => {
    if (buttons && press?.strip) press.strip.scrollLeft = press.scrollLeft + press.x - x
  })
  addEventListener('selectstart', (event) => press?.strip && event.preventDefault())
  addEventListener('mouseup', () => press && (press.strip = undefined), capture)
  // What is dragged moves along under the pointer, so the browser would take the release for a click on it.
  addEventListener(
    'click',
    (event) => {
      if (event.detail && press && Math.hypot(event.x - press.x, event.y - press.y) > SLIP_PX)
        event.stopPropagation()
    },
    capture,
  )
  // Picking a picture up would end the swipe.
  addEventListener('dragstart', (event) => event.preventDefault())
}
