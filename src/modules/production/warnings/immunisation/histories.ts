import { reactive } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type { DueImmunisation, ImmunisationRecord } from '@/network/http/farm-api/production/warnings.types'
import { rowsOf, useAction } from '@/page-kit'
import { showToast } from '@/runtime'

const PAGE_SIZE = 20

function createHistory({ pigGroupId, piggyId, pigBreedingId }: DueImmunisation) {
  const subject = { pigGroupId: pigGroupId ?? '', piggyId: piggyId ?? '', pigBreedingId: pigBreedingId ?? '' }
  const state = reactive({ open: false, pages: 0, hasMore: false, records: [] as ImmunisationRecord[] })

  const loadMore = useAction(async () => {
    const { isOk, msg, data } = await farmApi.getImmuneRecord({
      ...subject,
      pageNum: state.pages + 1,
      pageSize: PAGE_SIZE,
    })
    if (!isOk) return showToast(msg)
    state.pages++
    state.records.push(...rowsOf(data))
    state.hasMore = state.pages * PAGE_SIZE < Number(data?.total)
    if (!state.hasMore) showToast('已加载全部')
  })

  function toggle() {
    state.open = !state.open
    if (state.open && !state.pages) void loadMore()
  }

  return { state, toggle, loadMore }
}

export type History = ReturnType<typeof createHistory>

const histories = new WeakMap<DueImmunisation, History>()

/** A row's history lasts as long as the row: its card comes and goes as the list scrolls. */
export function historyOf(row: DueImmunisation): History {
  if (!histories.has(row)) histories.set(row, createHistory(row))
  return histories.get(row)!
}
