export type TourButton = 'previous' | 'next' | 'close'

export interface TourStep {
  /** Also the id of the element that the step points at, unless `target` names another. */
  id: string
  target?: string
  title?: string
  /** A line break starts a new line. */
  text: string
  /** Without one, the bubble stands on the side with more room. */
  side?: 'top' | 'bottom'
  /** Pins the bubble this many px above the screen's bottom edge, and leaves the page unscrolled. */
  pinned?: number
  /** The target can be tapped through the overlay. */
  tappable?: boolean
  buttons: TourButton[]
  /** @default "下一步" */
  nextText?: string
}
