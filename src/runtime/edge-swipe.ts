const EDGE_PX = 20
const FAR_ENOUGH_PX = 80

/** Calls `listener` when a finger that came down at the screen's left edge lifts well to the right. */
export function onEdgeSwipe(listener: () => void) {
  let start: { clientX: number; clientY: number } | undefined

  function begin({ touches, target }: TouchEvent) {
    const [touch, second] = Array.from(touches)
    const isAtEdge = !!touch && !second && touch.clientX <= EDGE_PX
    const isMeant = isAtEdge && !(target as Element).closest('[role=slider]')
    // A copy, because Safari may change the touch itself as the finger moves.
    start = isMeant ? { clientX: touch.clientX, clientY: touch.clientY } : undefined
  }

  function end({ changedTouches }: TouchEvent) {
    const [from, to] = [start, changedTouches[0]]
    start = undefined
    if (!from || !to) return
    const across = to.clientX - from.clientX
    if (across >= FAR_ENOUGH_PX && across > 2 * Math.abs(to.clientY - from.clientY)) listener()
  }

  const first = { capture: true, passive: true }
  addEventListener('touchstart', begin, first)
  // A carousel under the finger must not turn as well.
  addEventListener('touchmove', (event) => start && event.stopPropagation(), first)
  addEventListener('touchend', end, first)
}
