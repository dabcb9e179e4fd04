import { watch, type Ref } from 'vue'
import { systemBack } from './navigation'
import { topPage, type PageEntry } from './page-stack'

const FOCUSABLE = 'a[href], button:enabled, input:enabled, textarea:enabled, [tabindex="0"]'
const TYPED_IN = 'input, textarea'

/** What lies over the pages, oldest first. */
const modals: HTMLElement[] = []
const isDialog = (modal: HTMLElement) => modal.matches('[role=alertdialog]')

/** The one in front: a dialog lies over every popup, and a covered page's popups are out of reach. */
function modalInFront() {
  const reachable = modals.filter((modal) => !modal.closest('[inert]'))
  return reachable.filter(isDialog).at(-1) ?? reachable.at(-1)
}

/** Whether no popup or dialog lies over the element. */
export const isWithinReach = (element: Element) => modalInFront()?.contains(element) ?? true

// A phone's own keyboard rises for a text field that is given the focus, so only those who use keys get back to one.
let usesKeys = false

function giveBackFocus(to: Element | null | undefined) {
  const isWelcome = to instanceof HTMLElement && (usesKeys || !to.matches(TYPED_IN))
  if (isWelcome) to.focus({ preventScroll: true })
}

/**
 * Gives the focus to a popup or dialog while it is there, and back to where it was. Neither scrolls anything.
 */
export function useModalFocus(modal: Ref<HTMLElement | null | undefined>) {
  watch(
    modal,
    (element, _before, onCleanup) => {
      if (!element) return
      const before = document.activeElement
      modals.push(element)
      if (modalInFront() === element && !element.contains(before)) element.focus({ preventScroll: true })
      onCleanup(() => {
        modals.splice(modals.indexOf(element), 1)
        const now = document.activeElement
        if (now !== document.body && !element.contains(now)) return
        giveBackFocus(before)
      })
    },
    { flush: 'post' },
  )
}

/** Where the focus was on each page as another covered it, such as a picker. */
const focused = new WeakMap<PageEntry, Element | null>()

/**
 * Tab stays within the popup or dialog in front, and Escape closes it as the back key would. A page that is uncovered
 * has the focus where it was.
 */
export function guardFocus() {
  watch(topPage, (_page, covered) => covered && focused.set(covered, document.activeElement))
  watch(
    topPage,
    (page) => page && document.activeElement === document.body && giveBackFocus(focused.get(page)),
    { flush: 'post' },
  )
  addEventListener('pointerdown', () => (usesKeys = false), true)
  addEventListener(
    'keydown',
    (event) => {
      usesKeys = true
      const modal = modalInFront()
      if (!modal || event.isComposing) return
      if (event.key === 'Escape') systemBack()
      if (event.key !== 'Tab') return
      const stops = [...modal.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
        (stop) => stop.offsetParent && !stop.closest('[inert]'),
      )
      const [first, last] = [stops[0] ?? modal, stops.at(-1) ?? modal]
      const now = document.activeElement
      const isLeaving = event.shiftKey ? now === first || now === modal : now === last
      if (!isLeaving && modal.contains(now)) return
      event.preventDefault()
      ;(event.shiftKey ? last : first).focus()
    },
    true,
  )
}
