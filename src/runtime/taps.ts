/** A finger's two touches come up to 350 ms apart, and not quite at the same point. */
const DOUBLE_TAP_MS = 500
/** Slow fingers take longer. */
export const SLOW_TAP_MS = 1000
/** A page's footer saves or sends. Brisk users reach it this soon after an option that lay over it. */
const FOOTER_TAP_MS = 700
const SAME_PLACE_PX = 32

const CONTROL = 'button, a, label, input, textarea, [role], article, li'
/**
 * Two quick taps on these are two, wherever in them they fall. The map tells a double tap by itself, a text field selects
 * a word by it, and a wheel turns on by one entry with each.
 */
const EVERY_TAP = '[data-every-tap], input, textarea, .leaflet-container, .van-picker-column'
const URGENT = '[data-urgent]'
/** What lies over a page only to keep taps from it. */
const SHIELD = '[data-shield]'
/** What may have come up under a slow finger, whose second touch would do harm there. */
const GRAVE = [
  // It answers a question, or what a sheet asks.
  '[role=alertdialog], .van-popup--center, .van-popup footer',
  // It closes what the first touch has opened.
  '.van-overlay, [aria-label=关闭], [aria-haspopup][aria-expanded=true]',
].join()

interface Tap {
  x: number
  y: number
  time: number
  byFinger: boolean
  /** Held weakly, or the last tap would keep its page in memory after that has closed. */
  control: WeakRef<Element>
  wantsEvery: boolean
}

let last: Tap | undefined

function pauseBefore(control?: Element) {
  if (control?.closest(GRAVE)) return SLOW_TAP_MS
  // The guided tour's "下一步" does no harm.
  return control?.closest('footer:not(.driver-popover-footer)') ? FOOTER_TAP_MS : DOUBLE_TAP_MS
}

function repeats(first: Tap, { x, y, time, control }: Tap): boolean {
  if (
    time - first.time > pauseBefore(control.deref()) ||
    Math.hypot(x - first.x, y - first.y) > SAME_PLACE_PX
  )
    return false
  const firstControl = first.control.deref()
  if (control.deref() === firstControl) return !first.wantsEvery
  // While the first control is still in its place, this one is its neighbour and was aimed at.
  return !firstControl?.contains(document.elementFromPoint(first.x, first.y))
}

function urgentBeneath({ x, y }: Tap) {
  const beneath = document.elementsFromPoint(x, y).find((element) => !element.closest(SHIELD))
  return beneath?.closest<HTMLElement>(URGENT)
}

function drop(event: Event) {
  event.preventDefault()
  event.stopPropagation()
}

function judge(event: MouseEvent, byFinger: boolean) {
  const target = event.target as Element
  if (target.closest(URGENT)) return
  const wanting = target.closest(EVERY_TAP)
  const control = wanting ?? target.closest(CONTROL) ?? target
  const { clientX: x, clientY: y, timeStamp: time } = event
  const tap = { x, y, time, byFinger, control: new WeakRef(control), wantsEvery: !!wanting }

  if (target.closest(SHIELD)) {
    // Someone who drums on the waiting indicator has not aimed at what comes after it.
    last = tap
    urgentBeneath(tap)?.click()
  } else if (last?.byFinger === byFinger && (byFinger || event.detail > 1) && repeats(last, tap)) {
    drop(event)
    // A finger that goes on drumming still means what it began on. One that pauses and tries again is heard.
    if (time - last.time <= DOUBLE_TAP_MS) last.time = time
  } else last = tap
}

/** What is down: a kind of pointer, or one whose press has done its work. */
let pointer: string | undefined

/** Says that the pointer's press has been answered. As it lifts, it taps nothing: not even what has come up under it. */
export function endPress() {
  pointer = 'spent'
}

/**
 * A double tap is one tap: its second half is dropped before any page hears of it. It may fall on something that the
 * first half brought up (a page, a sheet, a dialog), or on the same button, which may by then stand for the next row.
 * A control marked `data-every-tap`, such as a stepper, gets both halves.
 * An element marked `data-urgent` gets every tap, even through the waiting indicator or beside a dialog.
 */
export function guardTaps() {
  addEventListener('pointerdown', ({ pointerType }) => (pointer = pointerType), true)
  addEventListener(
    'click',
    (event) => {
      // The clicks of a keyboard, a label or a script follow no pointer of their own.
      const kind = event.detail ? pointer : undefined
      pointer = undefined
      if (kind === 'spent') drop(event)
      else if (kind) judge(event, kind !== 'mouse')
    },
    true,
  )
}
