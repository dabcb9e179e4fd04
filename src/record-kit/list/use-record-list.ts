import { reactive } from 'vue'
import type { Withdrawable } from '@/network/http/farm-api/production/herd.types'
import type { PageAndSize } from '@/network/http/farm-api/types'
import {
  useAction,
  useSearch,
  useTypedSearch,
  type Card,
  type PagedListState,
  type Search,
  type SearchKey,
  type SearchOptions,
} from '@/page-kit'
import { refreshList, type PageEvent } from '@/runtime'
import type { PermissionCode } from '@/store/permission-codes'
import { useUserStore } from '@/store/user'
import { rollBack, type RollBackKind } from '../roll-back/roll-back'
import { usePagedSource, type PagedSource } from './paging'

interface SearchBox<Key = string> {
  key: Key
  placeholder: string
  live?: boolean
}

export type RecordListOptions<Row, Query = PageAndSize> = PagedSource<Row, Query> & {
  /** How a row looks. Without one, draw it in the `row` slot. */
  card?(row: Row): Card
  /** Its name as a tab. @default "记录" */
  tab?: string
  /** Without this code the list is neither loaded nor drawn. */
  permission?: PermissionCode
  /** The search sheet. */
  search?: SearchOptions<SearchKey<NoInfer<Query>>>
  /** A box above the list. It searches on its icon or the search key and, if `live`, once the typing has paused. */
  searchBox?: SearchBox<SearchKey<NoInfer<Query>>>
  /** The event on which it reloads. @default refreshList */
  refreshOn?: PageEvent
  /** Offers "撤回" on the rows that allow it. */
  rollBack?: RollBackKind
}

export interface RecordListState<Row> {
  tab: string
  permitted: boolean
  list: PagedListState<Row>
  search?: Search
  searchBox?: { placeholder: string; type(text: string): void; submit(text: string): void }
  cardOf(row: Row): Card | undefined
}

export function useRecordList<Row, Query = PageAndSize>(
  options: RecordListOptions<Row, Query>,
): RecordListState<Row> {
  const { tab = '记录', permission, searchBox, refreshOn = refreshList } = options
  const permitted = !permission || useUserStore().hasPermission(permission)
  const search = options.search && useSearch<Query>(options.search, () => list.reload())
  const typed = reactive(searchBox ? { [searchBox.key]: '' } : {})
  const list: PagedListState<Row> = usePagedSource(
    options,
    () => ({ ...options.query?.(), ...search?.applied, ...typed }),
    permitted,
  )
  if (permitted)
    refreshOn.on(() => {
      if (options.search?.clearOnRefresh) search?.drop()
      void list.reload()
    })

  // A withdrawn record changes the page's other list as well, which reloads on the same event.
  const withdraw = useAction(async (kind: RollBackKind, id: number, card: Card) => {
    if (await rollBack(kind, id, card)) refreshOn.emit()
  })

  function cardOf(row: Row): Card | undefined {
    const card = options.card?.(row)
    const kind = options.rollBack
    const { id, allowedRollBack } = row as Withdrawable
    return card && kind && allowedRollBack
      ? { ...card, action: { text: '撤回', deliberate: true, run: () => withdraw(kind, id, card) } }
      : card
  }

  return {
    tab,
    permitted,
    list,
    search,
    cardOf,
    searchBox: searchBox && useSearchBox(searchBox, typed, list),
  }
}

function useSearchBox<Row>(
  { key, placeholder, live }: SearchBox,
  typed: Record<string, string>,
  list: PagedListState<Row>,
) {
  const { type, search } = useTypedSearch((text) => {
    typed[key] = text
    void list.reload()
  })
  return { placeholder, type: (text: string) => live && type(text), submit: search }
}

/** The pigs that wait for an event, searched by ear number. */
export const usePendingList = <Row, Query extends { earNumber?: string }>(
  options: RecordListOptions<Row, Query>,
) =>
  useRecordList<Row, Query>({
    searchBox: { key: 'earNumber' as SearchKey<Query>, placeholder: '输入猪只耳号' },
    ...options,
  })
