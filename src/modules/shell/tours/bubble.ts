import 'driver.js/dist/driver.css'
import './bubble.css'
import { driver, type PopoverDOM } from 'driver.js'
import type { TourButton, TourStep } from './tour-step'

const STAGE_PADDING = 8
const DISTANCE = 60
const POLL_MS = 60
/** After this long a bubble shows in the middle of the screen, until its target turns up. */
const PATIENCE_MS = 2500

const pause = () => new Promise((resolve) => setTimeout(resolve, POLL_MS))

function findTarget(page: HTMLElement, { id, target = id }: TourStep) {
  const element = page.querySelector<HTMLElement>(`#${target}`)
  return element?.offsetHeight && getComputedStyle(element).visibility === 'visible' ? element : undefined
}

/** Draws the line from the bubble to the edge of the opening around its target. */
function drawLine({ wrapper }: PopoverDOM, target: HTMLElement) {
  const [from, to] = [wrapper.getBoundingClientRect(), target.getBoundingClientRect()]
  const isBelow = from.top > to.top
  const length = Math.max(0, (isBelow ? from.top - to.bottom : to.top - from.bottom) - STAGE_PADDING)
  const left = Math.min(Math.max(to.left + to.width / 2 - from.left, 26), from.width - 26)
  wrapper.style.setProperty('--line-length', `${length}px`)
  wrapper.style.setProperty('--line-top', isBelow ? `${-length}px` : '100%')
  wrapper.style.setProperty('--line-left', `${left}px`)
}

/** Shows a step until `ended`. Pages load and move under it, so it keeps following its target. */
export async function showBubble(
  page: HTMLElement,
  step: TourStep,
  ended: AbortSignal,
  actions: Record<TourButton, () => void>,
) {
  const tour = driver({
    animate: false,
    overlayOpacity: 0.5,
    overlayClickBehavior: 'none',
    allowKeyboardControl: false,
    stagePadding: STAGE_PADDING,
    stageRadius: 4,
    popoverOffset: DISTANCE - STAGE_PADDING,
    popoverClass: 'tour-bubble',
    scrollIntoView: false,
    disableActiveInteraction: !step.tappable,
  })
  ended.addEventListener('abort', () => tour.destroy())

  function highlight(element?: HTMLElement) {
    const { top = 0, bottom = 0 } = element?.getBoundingClientRect() ?? {}
    tour.highlight({
      element,
      popover: {
        title: step.title,
        description: step.text,
        side: step.side ?? (top > innerHeight - bottom ? 'top' : 'bottom'),
        align: 'center',
        showButtons: step.buttons,
        prevBtnText: '上一步',
        nextBtnText: step.nextText ?? '下一步',
        closeBtnLabel: '关闭',
        onPrevClick: actions.previous,
        onNextClick: actions.next,
        onCloseClick: actions.close,
        onPopoverPositioned(popover) {
          if (step.pinned)
            Object.assign(popover.wrapper.style, {
              top: 'auto',
              bottom: `calc(${step.pinned}px + var(--safe-bottom))`,
            })
          if (element) drawLine(popover, element)
        },
      },
    })
  }

  const deadline = Date.now() + PATIENCE_MS
  let lastPlace: string | undefined
  for (; !ended.aborted; await pause()) {
    const target = findTarget(page, step)
    const isNew = target && target !== tour.getActiveElement()
    if (isNew && !step.pinned) target.scrollIntoView({ block: 'center' })
    const place = JSON.stringify(target?.getBoundingClientRect())
    const hasMoved = place !== lastPlace
    lastPlace = place
    if (isNew && !hasMoved) highlight(target)
    else if (tour.isActive() && hasMoved) tour.refresh()
    else if (!tour.isActive() && Date.now() > deadline) highlight()
  }
}
