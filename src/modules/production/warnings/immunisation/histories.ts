import { reactive, watch } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { DueImmunisation } from '@/network/http/farm-api/production/warnings.types'
import { useAction, usePagedList, type PagedListState } from '@/page-kit'
import { showToast } from '@/runtime'

/** Names whom a row is about. */
export const subjectKey = ({ pigGroupId, pigBreedingId, piggyId }: DueImmunisation) =>
  [pigGroupId, pigBreedingId, piggyId].join()

function createHistory({ pigGroupId, piggyId, pigBreedingId }: DueImmunisation) {
  const subject = { pigGroupId: pigGroupId ?? '', piggyId: piggyId ?? '', pigBreedingId: pigBreedingId ?? '' }
  const records = usePagedList((paging) => farmApi.getImmuneRecord({ ...subject, ...paging }), {
    pageSize: 20,
    immediate: false,
    onError: showToast,
  })
  const hasMore = () => !records.finished && records.rows.length < records.total
  const load = useAction(async () => {
    const isFirst = records.status !== 'content'
    const result = await (isFirst ? records.reload() : records.loadMore())
    if (result?.isOk && !hasMore()) showToast('已加载全部')
  })
  return reactive({ open: false, records, load, hasMore })
}

export type History = ReturnType<typeof createHistory>

/** The histories that the user has unfolded. They outlast the rows of `due`, and are read again with them. */
export function useHistories(due: PagedListState<DueImmunisation>) {
  const histories = reactive(new Map<string, History>())
  watch(
    () => due.generation,
    () =>
      histories.forEach((history, key) =>
        history.open ? void history.records.reload() : histories.delete(key),
      ),
  )

  function toggle(row: DueImmunisation) {
    const key = subjectKey(row)
    if (!histories.has(key)) histories.set(key, createHistory(row))
    const history = histories.get(key)!
    history.open = !history.open
    if (history.open && history.records.status !== 'content') void history.load()
  }

  return { of: (row: DueImmunisation) => histories.get(subjectKey(row)), toggle }
}
