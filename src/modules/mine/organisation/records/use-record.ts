import { computed, watch } from 'vue'
import { hasValue, type Id } from '@/common/values'
import { success, type FarmResult, type RepeatableResult } from '@/network/http/farm-result'
import { submit, useRemote, type RemoteOptions } from '@/page-kit'
import { defineEvent, refreshList, showToast, usePage } from '@/runtime'

export const refreshDetail = defineEvent('refreshDetail')

export const LEAVE_MS = 300

export type Call<Data = unknown> = Promise<FarmResult<Data>>

/** The record that the page's `id` names. */
export function useRecord<Data>(load: (id: Id) => Call<Data>, options?: RemoteOptions<Data>) {
  const { query, isOpen } = usePage()
  return useRemote<Data>(async () => {
    if (!query.id) return success()
    const result = await load(query.id)
    if (!result.isOk && isOpen.value) showToast(result.msg)
    return result
  }, options)
}

/** A detail page's record, which follows its form, and the way to delete it. */
export function useRecordDetail<Data>(
  load: (id: Id) => Call<Data>,
  remove: (id?: Id) => Promise<RepeatableResult>,
) {
  const page = usePage()
  const record = useRecord(load)
  refreshDetail.on(record.reload)

  /** Leaves the page when the platform agrees. `doneText` stands in for the platform's own. */
  async function deleteRecord({ doneText, onDone }: { doneText?: string; onDone?: () => void }) {
    const result = await submit(() => remove(page.query.id), '删除中')
    if (!result) return
    showToast(doneText ?? result.msg)
    refreshList.emit()
    onDone?.()
    await page.backAfter(LEAVE_MS)
  }

  return { record, deleteRecord }
}

/** What a company offers to choose from, loaded as soon as the company is known. */
export function useCompanyChoices<Choice>(
  companyId: () => Id | undefined,
  load: (query: { companyId: Id }) => Call<Choice[]>,
) {
  const choices = useRemote(() => load({ companyId: companyId() ?? '' }), { immediate: false })
  watch(companyId, (id) => hasValue(id) && choices.refresh(), { immediate: true })
  return computed(() => choices.data ?? [])
}
