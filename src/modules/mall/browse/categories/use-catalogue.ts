import { computed, ref, shallowRef, watch } from 'vue'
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

/** The goods and the shops that match what was searched and chosen. Any new choice reloads the tab in front. */
export function useCatalogue(firstSearch: string) {
  const tab = ref<'goods' | 'shops'>('goods')
  const search = shallowRef({ text: firstSearch })
  const goodsFilter = shallowRef<GoodsFilter>(UNSORTED)
  const shopFilter = shallowRef(ALL_SHOPS)
  const keyword = () => encodeURIComponent(search.value.text)

  const goods = usePager(
    (paging) => {
      const { priceOrder, salesOrder, cid } = goodsFilter.value
      return getProductList({
        keyword: keyword(),
        priceOrder,
        salesOrder,
        ...paging,
        cid,
        merId: '',
        cids: '',
      })
    },
    { limit: PAGE_SIZE },
  )
  const shops = usePager(
    (paging) => searchMerchants({ keywords: keyword(), ...shopFilter.value, isSelf: '', ...paging }),
    { limit: PAGE_SIZE, immediate: false },
  )
  const pager = computed(() => (tab.value === 'goods' ? goods : shops))
  watch([tab, search, goodsFilter, shopFilter], () => pager.value.restart())

  /** Starts that tab afresh, but for the search text. */
  function changeTab(chosen: typeof tab.value) {
    const { priceOrder, salesOrder, firstCategoryId } = goodsFilter.value
    if (chosen === tab.value && !priceOrder && !salesOrder && !firstCategoryId) return
    tab.value = chosen
    goodsFilter.value = UNSORTED
    shopFilter.value = ALL_SHOPS
  }

  /** Searching the same text again reloads too. */
  const searchSubmit = (text: string) => (search.value = { text })

  return { tab, goodsFilter, shopFilter, goods, shops, pager, changeTab, searchSubmit }
}
