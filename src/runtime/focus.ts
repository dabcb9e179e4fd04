import { watch, type Ref } from 'vue'
import { systemBack } from './navigation'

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

// A phone's own keyboard rises for a text field that is given the focus, so only those who use keys get back to one.
let usesKeys = false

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
        const isWelcome = before instanceof HTMLElement && (usesKeys || !before.matches(TYPED_IN))
        if (isWelcome) before.focus({ preventScroll: true })
      })
    },
    { flush: 'post' },
  )
}

/** Tab stays within the popup or dialog in front, and Escape closes it as the back key would. */
export function guardFocus() {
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
