import { computed, ref, shallowRef, watch } from 'vue'
import { sameId, type Id } from '@/common/values'
import {
  getCategoryTree,
  getMerchantProducts,
  getProductList,
  type Category,
} from '@/network/http/mall-api/goods'
import { searchMerchants } from '@/network/http/mall-api/merchants'
import type { Query } from '@/runtime'
import { usePager } from '../../kit'
import { UNSORTED, type GoodsFilter } from '../categories/goods-filter'
import { ALL_SHOPS } from '../categories/use-catalogue'

const nameOf = (id: Id, categories?: Category[] | null): string | undefined =>
  categories?.map((entry) => (sameId(entry.id, id) ? entry.name : nameOf(id, entry.childList))).find(Boolean)

/** The goods of the mall, a category or a shop, and the shops that match the same text. */
export function useGoodsList(query: Query) {
  const [merId = 0, cid = 0] = [query.merId, query.cid].map((id) => Number(id) || 0)
  const keyword = ref(query.searchValue ?? '')
  const title = ref(query.title ?? '')
  // A link says which category it means, and the mall what that is called.
  if (cid && !merId && !title.value)
    getCategoryTree().then(
      ({ data }) => (title.value = nameOf(cid, data) ?? ''),
      () => {},
    )
  const showsShops = ref(false)
  const sort = shallowRef<GoodsFilter>(UNSORTED)
  const shopFilter = shallowRef(ALL_SHOPS)
  const options = { limit: 20, filter: () => encodeURIComponent(keyword.value) }

  const goods = usePager((paging, encoded: string) => {
    const where = { keyword: encoded, ...sort.value, ...paging }
    // A shop's own categories go by another name than the platform's.
    return merId
      ? getMerchantProducts({ ...where, cid: '', merId, cids: cid || '' })
      : getProductList({ ...where, cid: cid || '', merId: '', cids: '' })
  }, options)
  const shops = usePager(
    (paging, keywords: string) => searchMerchants({ keywords, ...shopFilter.value, isSelf: '', ...paging }),
    { ...options, immediate: false },
  )
  const pager = computed(() => (showsShops.value ? shops : goods))
  // Every choice makes a new record, so making the same one again reloads too.
  watch([sort, shopFilter], () => pager.value.restart())

  const unsort = () => (sort.value = { ...UNSORTED })

  /** An order by price outlives the change; one by sales, the title and the shop filter do not. */
  function changeTab() {
    sort.value = { ...sort.value, salesOrder: '' }
    if (showsShops.value) title.value = ''
    else shopFilter.value = ALL_SHOPS
  }

  return { merId, cid, keyword, title, showsShops, sort, shopFilter, goods, shops, pager, unsort, changeTab }
}
