import { useEventListener, useTimeoutFn } from '@vueuse/core'
import { effectScope, onScopeDispose, type EffectScope, type ObjectDirective } from 'vue'

const PAUSE_MS = 700
/** An observer hears of a move when the part of the element inside its frame changes by one of these steps. */
const STEPS = Array.from({ length: 101 }, (_, percent) => percent / 100)

/** Calls back when an element appears or moves, whatever moved it. */
function watchPlace(element: Element, onMove: () => void) {
  let observer: IntersectionObserver | undefined

  function observe(
    rootMargin: string,
    onChange: (entry: IntersectionObserverEntry, isFirst: boolean) => void,
  ) {
    observer?.disconnect()
    let isFirst = true
    observer = new IntersectionObserver(
      (entries) => {
        onChange(entries.at(-1)!, isFirst)
        isFirst = false
      },
      { rootMargin, threshold: STEPS },
    )
    observer.observe(element)
  }

  const seek = () =>
    observe('0px', (entry) => {
      if (!entry.isIntersecting) return
      onMove()
      frame(entry)
    })

  /** Frames the element where it stands, so that it cannot move without leaving the frame. */
  function frame({ boundingClientRect: box, rootBounds: screen }: IntersectionObserverEntry) {
    if (!screen) return
    const insets = [
      box.top - screen.top,
      screen.right - box.right,
      screen.bottom - box.bottom,
      box.left - screen.left,
    ]
    observe(insets.map((inset) => `${-Math.floor(inset)}px`).join(' '), ({ isIntersecting }, isFirst) => {
      if (isFirst && isIntersecting) return
      onMove()
      seek()
    })
  }

  seek()
  onScopeDispose(() => observer?.disconnect())
}

/** Keeps taps from the element until it has been left alone. Returns what starts the pause anew. */
function guard(element: HTMLElement) {
  let isTouched = false
  const isReady = () => !element.hasAttribute('aria-disabled')
  const makeReady = () => element.removeAttribute('aria-disabled')
  const pause = useTimeoutFn(makeReady, PAUSE_MS, { immediate: false })
  onScopeDispose(makeReady)

  function settle() {
    element.setAttribute('aria-disabled', 'true')
    if (isTouched) pause.stop()
    else pause.start()
  }

  /** A finger that comes down here on something else, or too early, was not meant for this element. */
  function onDown({ target, clientX, clientY }: PointerEvent) {
    const { top, right, bottom, left } = element.getBoundingClientRect()
    const isHere = clientX >= left && clientX <= right && clientY >= top && clientY <= bottom
    if (!isHere || (isReady() && element.contains(target as Node))) return
    isTouched = true
    settle()
  }

  function onUp() {
    if (!isTouched) return
    isTouched = false
    settle()
  }

  useEventListener('pointerdown', onDown, { capture: true })
  useEventListener(['pointerup', 'pointercancel'], onUp, { capture: true })
  useEventListener(
    element,
    'click',
    (event) => {
      if (isReady()) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    { capture: true },
  )
  watchPlace(element, settle)
  settle()
  return settle
}

const guards = new WeakMap<HTMLElement, { scope: EffectScope; settle: () => void }>()

function start(element: HTMLElement) {
  const scope = effectScope(true)
  guards.set(element, { scope, settle: scope.run(() => guard(element))! })
}

function stop(element: HTMLElement) {
  guards.get(element)?.scope.stop()
  guards.delete(element)
}

/**
 * For a control that does what cannot be taken back: `<AppButton v-deliberate>`, or any element. It takes no tap
 * until it has stood still, under no finger, for long enough to be seen, and each tap that comes too early starts
 * that pause anew.
 *
 * Where one element serves several commands, give it the present one as its value: a new value starts the pause too,
 * and `false` stands for one that can be taken back.
 */
export const vDeliberate: ObjectDirective<HTMLElement, unknown> = {
  created(element, { value }) {
    if (value !== false) start(element)
  },
  updated(element, { value, oldValue }) {
    if (value === oldValue) return
    if (value === false) stop(element)
    else if (oldValue === false) start(element)
    else guards.get(element)?.settle()
  },
  beforeUnmount: stop,
}
