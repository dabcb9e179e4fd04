import { ref } from 'vue'
import { onPageScroll } from '@/runtime'

/** Whether the page is scrolled further than `px`, such as for a clear bar to turn solid. */
export function useScrolledPast(px: number) {
  const past = ref(false)
  onPageScroll((top) => (past.value = top > px))
  return past
}
