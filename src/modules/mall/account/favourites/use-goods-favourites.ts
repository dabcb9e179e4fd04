import { watch } from 'vue'
import { cancelCollectProduct, getCollectProductList } from '@/network/http/mall-api/goods'
import { useAction, useSelection } from '@/page-kit'
import { onPageReturn, showToast } from '@/runtime'
import { requireLogin, usePager, write } from '../../kit'

/** The collected goods, and the ticks by which several are dropped at once. They outlive what the app reads again by itself. */
export function useGoodsFavourites() {
  const pager = usePager(getCollectProductList, { limit: 20 })
  const selection = useSelection(
    () => pager.rows,
    ({ productId }) => productId,
  )
  watch(() => pager.openings, selection.clear)
  requireLogin()
  onPageReturn(pager.reload)

  const cancelTicked = useAction(async () => {
    const ids = selection
      .rows()
      .map(({ productId }) => productId)
      .join()
    if (!ids) return showToast('请选择商品')
    if (await write(() => cancelCollectProduct({ ids }), '取消收藏成功')) await pager.restart()
  })

  return { pager, selection, cancelTicked }
}
