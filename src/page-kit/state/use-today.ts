import { useIntervalFn } from '@vueuse/core'
import { readonly, ref } from 'vue'
import { today } from '@/common/dates'
import { appShown } from '@/runtime'

/** Today's date, for a page that shows or sends it and may be left open overnight. */
export function useToday() {
  const day = ref(today())
  const refresh = () => void (day.value = today())
  useIntervalFn(refresh, 60_000)
  appShown.on(refresh)
  return readonly(day)
}
