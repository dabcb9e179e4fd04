import { markRaw, shallowReactive } from 'vue'
import { hasValue } from '@/common/values'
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

/**
 * A week of the list, which unfolds to its entries. They are filtered as the week itself was. If somebody has added or
 * deleted some since, its counts and pages no longer hold: `readAgain` reads the list anew.
 */
function unfoldingWeek(week: FinanceWeek, filter: WeekFilter, readAgain: () => unknown) {
  const state = shallowReactive({ pages: 0, entries: [] as FinanceEntry[] })
  const close = () => Object.assign(state, { pages: 0, entries: [] })

  /** Resolves whether the week still has as many entries as it says. */
  async function loadPage(): Promise<boolean> {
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
      const isNew = ({ id }: FinanceEntry) => !entries.some((entry) => entry.id === id)
      Object.assign(state, { pages: pages + 1, entries: [...entries, ...rowsOf(data).filter(isNew)] })
    }
    return !state.pages || !hasValue(data?.total) || Number(data.total) === Number(week.total)
  }

  const loadMore = useAction(async () => (await loadPage()) || readAgain())

  return {
    /** Its key in the list. */
    id: week.week,
    week,
    state,
    loadPage,
    loadMore,
    toggle: useAction(() => (state.pages ? close() : loadMore())),
  }
}

export type UnfoldingWeek = ReturnType<typeof unfoldingWeek>

/** The weeks as they have come. Those that were open among the `earlier` ones are open again, with their new entries. */
export const unfoldingWeeks = (
  weeks: FinanceWeek[],
  filter: WeekFilter,
  earlier: readonly UnfoldingWeek[],
  readAgain: () => unknown,
) =>
  Promise.all(
    weeks.map(async (week, index) => {
      const row = markRaw(unfoldingWeek(week, filter, readAgain))
      // Where few weeks have entries, those of several years share a page, and their numbers.
      const laterYears = weeks.slice(0, index).filter((other) => other.week === row.id).length
      const pages = earlier.filter(({ id }) => id === row.id)[laterYears]?.state.pages ?? 0
      for (let page = 0; page < pages && row.state.pages === page; page++) await row.loadPage()
      return row
    }),
  )
