import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import type { Id } from '@/common/values'
import { getProductList } from '@/network/http/mall-api/goods'
import { searchMerchants } from '@/network/http/mall-api/merchants'
import { usePager } from '../../kit'
import { UNSORTED, type GoodsFilter } from './goods-filter'

export interface ShopFilter {
  typeIds: Id
  categoryIds: Id
}

export const ALL_SHOPS: ShopFilter = { typeIds: '', categoryIds: '' }
const PAGE_SIZE = 20

/** The goods and the shops that match the search box and what was chosen. Any new choice reloads the tab in front. */
export function useCatalogue(searchText: Ref<string>) {
  const tab = ref<'goods' | 'shops'>('goods')
  const goodsFilter = shallowRef<GoodsFilter>(UNSORTED)
  const shopFilter = shallowRef(ALL_SHOPS)
  // A word that has been taken out of the box narrows no category chosen next.
  const options = { limit: PAGE_SIZE, filter: () => encodeURIComponent(searchText.value) }

  const goods = usePager((paging, keyword: string) => {
    const { priceOrder, salesOrder, cid } = goodsFilter.value
    return getProductList({
      keyword,
      priceOrder,
      salesOrder,
      ...paging,
      cid,
      merId: '',
      cids: '',
    })
  }, options)
  const shops = usePager(
    (paging, keywords: string) => searchMerchants({ keywords, ...shopFilter.value, isSelf: '', ...paging }),
    { ...options, immediate: false },
  )
  const pager = computed(() => (tab.value === 'goods' ? goods : shops))
  watch([tab, goodsFilter, shopFilter], () => pager.value.restart())

  /** Starts that tab afresh, but for the search text. */
  function changeTab(chosen: typeof tab.value) {
    const { priceOrder, salesOrder, firstCategoryId } = goodsFilter.value
    // Only the search text may have changed.
    if (chosen === tab.value && !priceOrder && !salesOrder && !firstCategoryId)
      return void pager.value.reload()
    tab.value = chosen
    goodsFilter.value = UNSORTED
    shopFilter.value = ALL_SHOPS
  }

  return { tab, goodsFilter, shopFilter, goods, shops, pager, changeTab }
}
