import { until } from '@vueuse/core'
import { readToOpen, showToast } from '@/runtime'
import { whenFresh } from '../state/fresh'
import { useAction } from '../state/use-action'
import type { PagedListState } from './use-paging'
import type { Selection } from './use-selection'

/**
 * "全选" over a list that loads page by page. It waits for the rows of a new search, and reads the further pages first, for
 * all means theirs too.
 */
export function useSelectAll(
  selection: Pick<Selection<unknown>, 'isAll' | 'toggleAll'>,
  list?: PagedListState<unknown>,
) {
  const isAll = () => selection.isAll() && (!list || list.finished)

  async function readWhole() {
    while (list) {
      await until(() => list.busy).toBe(false)
      if (!(await whenFresh(list))) return
      if (list.finished) break
      const result = await list.loadMore()
      if (!result?.isOk) return void (result && showToast(result.msg))
    }
    return true
  }

  const toggleAll = useAction(async () => {
    const on = !isAll()
    if ((await readToOpen(readWhole)) && selection.isAll() !== on) selection.toggleAll()
  })
  return { isAll, toggleAll }
}
