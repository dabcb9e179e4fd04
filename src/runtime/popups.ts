import { markRaw, shallowReactive, type Component } from 'vue'
import type { NeedsNoProps, PropsOf } from './component-props'
import { topPage, type OpenPopup } from './page-stack'

const SLIDE_OUT_MS = 300
let lastId = 0

type PropsArgument<Popup> =
  NeedsNoProps<Popup> extends true ? [props?: PropsOf<Popup>] : [props: PropsOf<Popup>]

type AnswerOf<Popup> = PropsOf<Popup> extends { onPick?: (answer: infer Answer) => unknown } ? Answer : never

/**
 * Opens a popup component over the page in front, and resolves with what it emits as `pick`, or with
 * nothing when it is dismissed. The component's root is a sheet, which `v-model:show` falls through to.
 */
export function openPopup<Popup extends Component>(
  component: Popup,
  ...[props]: PropsArgument<Popup>
): Promise<AnswerOf<Popup> | undefined> {
  const popups = topPage.value?.popups
  // The second tap of a double tap finds its popup already there.
  if (!popups || popups.some((open) => open.show && open.component === component))
    return Promise.resolve(undefined)
  return new Promise((resolve) => {
    const popup: OpenPopup = shallowReactive({
      id: ++lastId,
      component: markRaw(component),
      props: props ?? {},
      show: true,
      close(answer?: unknown) {
        if (!popup.show) return
        popup.show = false
        setTimeout(() => popups.splice(popups.indexOf(popup), 1), SLIDE_OUT_MS)
        resolve(answer as AnswerOf<Popup> | undefined)
      },
    })
    popups.push(popup)
  })
}
