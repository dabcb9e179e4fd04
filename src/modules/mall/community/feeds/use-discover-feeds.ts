import { computed, effectScope, ref, shallowReactive } from 'vue'
import type { Id } from '@/common/values'
import {
  getCommunityCategoryList,
  getDiscoverNoteList,
  type Note,
  type NoteCategory,
} from '@/network/http/mall-api/community'
import type { PagedListState } from '@/page-kit'
import { showToast } from '@/runtime'
import { followToggles, useMallRemote, usePager } from '../../kit'

const RECOMMENDED: NoteCategory = { id: '', name: '推荐' }

/** The categories and their feeds. A feed is made when its category is first chosen, and kept. */
export function useDiscoverFeeds() {
  const scope = effectScope()
  const categories = useMallRemote(getCommunityCategoryList)
  const categoryList = computed(() => [RECOMMENDED, ...(categories.data ?? [])])
  const current = ref(0)
  const discoverList = shallowReactive(new Map<Id, PagedListState<Note>>())

  const chosenId = () => (categoryList.value[current.value] ?? RECOMMENDED).id
  const newFeed = (categoryId: Id) =>
    usePager((paging) => getDiscoverNoteList({ categoryId: categoryId || '', ...paging }), {
      onError: showToast,
    })

  /** Every choice asks for the category's next page. */
  function selectMenu(index: number) {
    current.value = index
    const feed = discoverList.get(chosenId())
    if (feed) void feed.loadMore()
    else scope.run(() => discoverList.set(chosenId(), newFeed(chosenId())))
  }

  /** Asks for what is new, not for all that has been looked through. The other categories start afresh when chosen. */
  function refresh() {
    for (const id of discoverList.keys()) if (id !== chosenId()) discoverList.delete(id)
    return Promise.all([discoverList.get(chosenId())?.refresh(), categories.data ?? categories.reload()])
  }

  // Only the feeds next to the chosen one are drawn, and so look after themselves.
  followToggles(() => [...discoverList.values()].flatMap(({ rows }) => rows))
  selectMenu(0)
  return { categoryList, current, discoverList, selectMenu, refresh }
}
