import { ref } from 'vue'
import { useTimers } from '@/runtime'

/** A long press. `v-on="listeners(action)"` runs the action once the element has been held for `ms`. */
export function useHold(ms: number) {
  const { after } = useTimers()
  const pressed = ref(false)
  let cancel = () => {}

  function release() {
    pressed.value = false
    cancel()
  }

  const listeners = (action: () => unknown) => ({
    pointerdown() {
      cancel()
      pressed.value = true
      cancel = after(ms, () => {
        release()
        action()
      })
    },
    pointerup: release,
    pointerleave: release,
    pointercancel: release,
    contextmenu: (event: Event) => event.preventDefault(),
  })

  return { pressed, listeners }
}
