import type { Part } from '@/common/lay-over'
import { sameId } from '@/common/values'
import type { FarmResult } from '@/network/http/farm-result'
import { sharedForm, useRemote } from '@/page-kit'
import { showToast } from '@/runtime'
import { drawn, isRow } from './fields'
import type { RecordForm } from './use-record-form'

interface StoredRecordOptions<Stored> {
  /** What the user judges by. Name what belongs together. @default each of the form's rows */
  parts?: Part<Stored>[]
  /** A form that already shows what its opener handed over reads the record only before it is sent. @default true */
  immediate?: boolean
}

const rowsAsParts = <Stored extends object>(form: Pick<RecordForm<Stored>, 'fields'>) =>
  drawn(form.fields())
    .filter(isRow)
    .map((row) => {
      const { key, text = key, label } = row
      const nameOf = (value: unknown) =>
        'options' in row ? row.options.find((option) => sameId(option.value, value))?.label : undefined
      return {
        name: label,
        fields: [key, text] as (keyof Stored)[],
        by: [key as keyof Stored],
        text: (record: Stored) =>
          nameOf(record[key as keyof Stored]) ?? String(record[text as keyof Stored] ?? ''),
      }
    })

/**
 * Loads the record that a form edits. As the page's `source`, it keeps the form covered until that has come. The form
 * sends all of it, so let its `ready` be `isCurrent`: what others have changed meanwhile is not undone unsaid.
 */
export function useStoredRecord<Stored extends object>(
  form: Pick<RecordForm<Stored>, 'values' | 'fill' | 'fields'>,
  load: () => Promise<FarmResult<Stored>>,
  { parts = rowsAsParts(form), immediate }: StoredRecordOptions<NoInfer<Stored>> = {},
) {
  const shared = sharedForm({ rows: () => [form.values], fill: form.fill, parts })
  const source = useRemote(
    async () => {
      const result = await load()
      if (!result.isOk) showToast(result.msg)
      return result
    },
    { immediate, onData: shared },
  )
  return { source, isCurrent: () => shared.isCurrent(source) }
}
