import type { FarmResult } from '@/network/http/farm-result'
import { untilEdited, useRemote } from '@/page-kit'
import { showToast } from '@/runtime'

/** Loads the record that a form edits. As the page's `source`, it keeps the form covered until that has come. */
export function useStoredRecord<Stored>(
  form: { values: object; reset(preset: NoInfer<Stored>): void },
  load: () => Promise<FarmResult<Stored>>,
) {
  return useRemote(
    async () => {
      const result = await load()
      if (!result.isOk) showToast(result.msg)
      return result
    },
    { onData: untilEdited(() => form.values, form.reset) },
  )
}
