import { toValue, type MaybeRefOrGetter } from 'vue'
import type { MallAnswer } from '@/network/http/mall-client'
import { useSave, type SaveOptions } from '@/page-kit'
import { showToast, usePage } from '@/runtime'
import { asResult } from './lists/use-mall-remote'

interface MallSaveOptions extends Omit<SaveOptions, 'send' | 'success' | 'failure'> {
  send(): Promise<MallAnswer>
  doneText: MaybeRefOrGetter<string>
  /** Opens what takes the form's place, once `backAfter` has passed. Without it the page closes. */
  leadsTo?(): Promise<unknown>
}

/** `useSave` for a mall call. Either outcome is a toast. */
export function useMallSave({ send, doneText, leadsTo, ...options }: MallSaveOptions) {
  const page = usePage()
  return useSave({
    event: null,
    ...options,
    send: () => asResult(send()),
    failure: 'toast',
    async success() {
      showToast(toValue(doneText), { icon: 'success' })
      if (!leadsTo) return
      await page.sleep(options.backAfter ?? 0)
      if (page.isTop.value) await leadsTo()
    },
  })
}
