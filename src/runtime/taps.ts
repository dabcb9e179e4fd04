/** A finger's two touches come up to 350 ms apart, and not quite at the same point. */
export const DOUBLE_TAP_MS = 500
const SAME_PLACE_PX = 32
/** A question that comes up under the finger is first to be read. */
const READING_MS = 700

const CONTROL = 'button, a, label, input, textarea, [role]'
const TOGGLE = '[role=switch], [role=checkbox], [aria-pressed], [aria-expanded]'
const URGENT = '[data-urgent]'
/** What lies over a page only to keep taps from it. */
const SHIELD = '[data-shield]'
const QUESTION = '[role=alertdialog]'

interface Tap {
  x: number
  y: number
  time: number
  byFinger: boolean
  /** Held weakly, or the last tap would keep its page in memory after that has closed. */
  control: WeakRef<Element>
  /** Whether a quick second tap on the same control is dropped too. A stepper, say, wants every one. */
  countsOnce: boolean
}

let last: Tap | undefined

/** Says that the tap being handled has started something which a quick second tap must not start again. */
export function countTapOnce() {
  if (last) last.countsOnce = true
}

function repeats(first: Tap, { x, y, time, control }: Tap): boolean {
  const pause = control.deref()?.closest(QUESTION) ? READING_MS : DOUBLE_TAP_MS
  if (time - first.time > pause || Math.hypot(x - first.x, y - first.y) > SAME_PLACE_PX) return false
  const firstControl = first.control.deref()
  if (control.deref() === firstControl) return first.countsOnce
  // While the first control is still in its place, this one is its neighbour and was aimed at.
  return !firstControl?.contains(document.elementFromPoint(first.x, first.y))
}

function urgentBeneath({ x, y }: Tap) {
  const beneath = document.elementsFromPoint(x, y).find((element) => !element.closest(SHIELD))
  return beneath?.closest<HTMLElement>(URGENT)
}

function judge(event: MouseEvent, byFinger: boolean) {
  const target = event.target as Element
  if (target.closest(URGENT)) return
  const control = target.closest(CONTROL) ?? target
  const { clientX: x, clientY: y, timeStamp: time } = event
  const tap = { x, y, time, byFinger, control: new WeakRef(control), countsOnce: control.matches(TOGGLE) }

  if (target.closest(SHIELD)) {
    // Someone who drums on the waiting indicator has not aimed at what comes after it.
    last = tap
    urgentBeneath(tap)?.click()
  } else if (last?.byFinger === byFinger && (byFinger || event.detail > 1) && repeats(last, tap)) {
    event.preventDefault()
    event.stopPropagation()
    // A finger that goes on drumming still means what it began on.
    last.time = time
  } else last = tap
}

/**
 * Drops the second half of a double tap before any page hears of it: when it falls on something that the first
 * half brought up (a page, a sheet, a dialog), on a toggle, or on a button that has just started an action.
 * An element marked `data-urgent` gets every tap, even through the waiting indicator or beside a dialog.
 */
export function guardTaps() {
  // The clicks of a keyboard, a label or a script follow no pointer of their own.
  let pointer: string | undefined
  addEventListener('pointerdown', ({ pointerType }) => (pointer = pointerType), true)
  addEventListener(
    'click',
    (event) => {
      const kind = pointer
      pointer = undefined
      if (kind && event.detail) judge(event, kind !== 'mouse')
    },
    true,
  )
}
