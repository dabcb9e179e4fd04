import type { Part } from '@/common/lay-over'
import type { FarmResult } from '@/network/http/farm-result'
import { sharedForm, useRemote } from '@/page-kit'
import { showToast } from '@/runtime'

/**
 * Loads the record that a form edits. As the page's `source`, it keeps the form covered until that has come. The form
 * sends all of it, so let its `ready` be `isCurrent`: what others have changed meanwhile is not undone unsaid. `parts`
 * is what the user judges by.
 */
export function useStoredRecord<Stored extends object>(
  form: { values: Stored; reset(preset: NoInfer<Stored>): void },
  load: () => Promise<FarmResult<Stored>>,
  parts: Part<NoInfer<Stored>>[],
) {
  const shared = sharedForm({ rows: () => [form.values], fill: form.reset, parts })
  const source = useRemote(
    async () => {
      const result = await load()
      if (!result.isOk) showToast(result.msg)
      return result
    },
    { onData: shared },
  )
  return { source, isCurrent: () => shared.isCurrent(source) }
}
