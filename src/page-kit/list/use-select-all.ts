import { until } from '@vueuse/core'
import { readToOpen, showToast } from '@/runtime'
import { useAction } from '../state/use-action'
import type { PagedListState } from './use-paging'
import type { Selection } from './use-selection'

/** "全选" over a list that loads page by page: it reads the further pages first, for all means theirs too. */
export function useSelectAll(
  selection: Pick<Selection<unknown>, 'isAll' | 'toggleAll'>,
  list?: Pick<PagedListState<unknown>, 'busy' | 'finished' | 'loadMore'>,
) {
  const isAll = () => selection.isAll() && (!list || list.finished)

  async function readWhole() {
    while (list) {
      await until(() => list.busy).toBe(false)
      if (list.finished) break
      const result = await list.loadMore()
      if (!result?.isOk) return void (result && showToast(result.msg))
    }
    return true
  }

  const toggleAll = useAction(async () => {
    const wasAll = isAll()
    if (list && !list.finished && !(await readToOpen(readWhole))) return
    if (wasAll || !selection.isAll()) await selection.toggleAll()
  })
  return { isAll, toggleAll }
}
