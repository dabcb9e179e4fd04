import { reactive, ref } from 'vue'
import { hasValue, sameId, type Id } from '@/common/values'
import type { MallPage, MallPaging } from '@/network/http/mall-api/types'
import type { MallAnswer } from '@/network/http/mall-client'
import type { PagedListState } from '@/page-kit'
import { onPageShow, showToast, usePage } from '@/runtime'
import { useMallRemote, usePager } from '../../kit'

/** `count` says where the tab's figure stands in the answer that counts them all. */
export type ListTab<Counts> = readonly [key: Id, label: string, count: (counts: Counts) => number | undefined]

interface Options<Row, Filter, Counts> {
  tabs: ListTab<Counts>[]
  filter(tab: Id, keywords: string): Filter
  /** What the filter panel chooses. */
  chosenBy: (keyof Filter)[]
  load(query: MallPaging & Filter): Promise<MallAnswer<MallPage<Row>>>
  count?(filter: Filter): Promise<MallAnswer<Counts>>
  endsBy?: 'totalPage'
  /** A change of tab does not count again. */
  keepsCounts?: boolean
}

export interface TabbedList<Row> {
  pager: PagedListState<Row>
  keywords: string
  readonly position: number
  readonly titles: string[]
  /** By the filter panel. */
  readonly isFiltered: boolean
  choose(position: number): void
  /** Empties the list, and loads it and the counts again. */
  restart(): void
}

export const FIRST_PAGE: MallPaging = { page: 1, limit: 10 }

/** A list under tabs with counts. It opens on the tab that the query's `type` names, and reloads at every show. */
export function useTabbedList<Row, Filter extends object, Counts>({
  tabs,
  filter,
  chosenBy,
  load,
  count,
  endsBy,
  keepsCounts,
}: Options<Row, Filter, Counts>): TabbedList<Row> {
  const { type } = usePage().query
  const position = ref(
    Math.max(
      0,
      tabs.findIndex(([key]) => sameId(key, type)),
    ),
  )
  const keywords = ref('')
  const asked = () => filter(tabs[position.value]?.[0] ?? '', keywords.value.trim())

  const isFiltered = ref(false)
  const pager = usePager(
    (paging, applied: Filter) => {
      isFiltered.value = chosenBy.some((key) => hasValue(applied[key]))
      return load({ ...paging, ...applied })
    },
    { endsBy, filter: asked, immediate: false, onError: showToast },
  )
  const counts = count && useMallRemote(() => count(asked()), { immediate: false })

  function restart() {
    void pager.restart()
    void counts?.reload()
  }

  function choose(chosen: number) {
    if (chosen === position.value) return
    position.value = chosen
    if (keepsCounts) void pager.restart()
    else restart()
  }

  onPageShow(() => Promise.all([pager.reload(), counts?.reload()]))

  return Object.assign(
    reactive({
      keywords,
      position,
      isFiltered,
      choose,
      restart,
      get titles() {
        return tabs.map(([, label, read]) => `${label}(${(counts?.data && read(counts.data)) || 0})`)
      },
    }),
    { pager },
  )
}
