import { computed, reactive } from 'vue'
import type { Id } from '@/common/values'
import { cancelCollectProduct, getCollectProductList } from '@/network/http/mall-api/goods'
import { useAction } from '@/page-kit'
import { countTapOnce, onPageReturn, showToast } from '@/runtime'
import { requireLogin, usePager, write } from '../../kit'

/** The collected goods, and the ticks by which several are dropped at once. Rows that are loaded anew come unticked. */
export function useGoodsFavourites() {
  const ticked = reactive(new Set<Id>())
  const pager = usePager(getCollectProductList, {
    limit: 20,
    onPage: (_rows, page) => page === 1 && ticked.clear(),
  })
  requireLogin()
  onPageReturn(pager.reload)

  const isAllSelect = computed(() => pager.rows.every(({ productId }) => ticked.has(productId)))

  function tick(productId: Id) {
    countTapOnce()
    if (!ticked.delete(productId)) ticked.add(productId)
  }

  function tickAll() {
    countTapOnce()
    if (isAllSelect.value) ticked.clear()
    else for (const { productId } of pager.rows) ticked.add(productId)
  }

  const cancelTicked = useAction(async () => {
    const ids = pager.rows.flatMap(({ productId }) => (ticked.has(productId) ? productId : [])).join()
    if (!ids) return showToast('请选择商品')
    if (await write(() => cancelCollectProduct({ ids }), '取消收藏成功')) await pager.restart()
  })

  return { pager, ticked, isAllSelect, tick, tickAll, cancelTicked }
}
