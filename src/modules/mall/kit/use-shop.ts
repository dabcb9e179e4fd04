import { reactive, shallowRef, watch } from 'vue'
import { sameId } from '@/common/values'
import { getShopInfo, type ShopInfo } from '@/network/http/mall-api/merchants'
import { useMallStore } from '@/store/mall'
import { useMallRemote } from './lists/use-mall-remote'

/**
 * One shop's record. The store holds only that of the shop opened last, so it is loaded when that is another's,
 * unless the page is going to load it anyway (`immediate: false`).
 */
export function useShop(merId: number, { immediate = true } = {}) {
  const mall = useMallStore()
  const info = shallowRef<Partial<ShopInfo>>()
  watch(
    () => mall.merchantAPPInfo,
    (kept) => sameId(kept.id, merId) && (info.value = kept),
    { immediate: true, flush: 'sync' },
  )
  const source = useMallRemote(() => getShopInfo(merId), {
    immediate: immediate && !info.value,
    onData: (loaded) => (mall.merchantAPPInfo = { ...loaded, id: merId }),
  })

  /** Tells every open page of this shop that the user now follows it, or no longer does. */
  function markFollowed(isCollect: boolean) {
    if (info.value) mall.merchantAPPInfo = { ...info.value, isCollect }
  }

  // The names of the shop types, for its name plate.
  mall.MerTypeList().catch(() => {})
  return reactive({ merId, info, source, markFollowed })
}

export type Shop = ReturnType<typeof useShop>
