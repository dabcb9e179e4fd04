import { markRaw, shallowReactive } from 'vue'
import { farmApi } from '@/network/http/farm-api'
import type {
  FinanceEntry,
  FinanceQuery,
  FinanceWeek,
} from '@/network/http/farm-api/production/finance.types'
import type { Paging } from '@/network/http/farm-api/types'
import { rowsOf, useAction } from '@/page-kit'

type WeekFilter = Omit<FinanceQuery, keyof Paging>

const PAGE_SIZE = 20

/** A week of the list, which unfolds to its entries. They are filtered as the week itself was. */
function unfoldingWeek(week: FinanceWeek, filter: WeekFilter) {
  const state = shallowReactive({ pages: 0, entries: [] as FinanceEntry[] })
  const close = () => Object.assign(state, { pages: 0, entries: [] })

  const loadMore = useAction(async () => {
    const { pages, entries } = state
    const { isOk, data } = await farmApi.getGeneralFinancialPageIn({
      ...week,
      ...filter,
      pageSize: PAGE_SIZE,
      pageNum: pages + 1,
    })
    const wasClosedMeanwhile = state.pages !== pages
    if (!isOk || wasClosedMeanwhile) close()
    else {
      // One that was booked since moves the others on to the next page.
      const isNew = ({ id }: FinanceEntry) => !entries.some((entry) => entry.id === id)
      Object.assign(state, { pages: pages + 1, entries: [...entries, ...rowsOf(data).filter(isNew)] })
    }
  })

  return {
    /** Its key in the list. */
    id: week.week,
    week,
    state,
    loadMore,
    toggle: useAction(() => (state.pages ? close() : loadMore())),
  }
}

export type UnfoldingWeek = ReturnType<typeof unfoldingWeek>

/** The weeks as they have come. Those that were open among the `earlier` ones are open again, with their new entries. */
export const unfoldingWeeks = (weeks: FinanceWeek[], filter: WeekFilter, earlier: readonly UnfoldingWeek[]) =>
  Promise.all(
    weeks.map(async (week) => {
      const row = markRaw(unfoldingWeek(week, filter))
      const pages = earlier.find(({ id }) => id === row.id)?.state.pages ?? 0
      for (let page = 0; page < pages && row.state.pages === page; page++) await row.loadMore()
      return row
    }),
  )
