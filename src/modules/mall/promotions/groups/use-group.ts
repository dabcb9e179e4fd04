import { computed, reactive } from 'vue'
import { getGroupOfOrder, getSharedGroup, type GroupBuyGoods } from '@/network/http/mall-api/promotions'
import { showToast, switchTab, usePage } from '@/runtime'
import { readScene } from '../../blocks'
import { MALL_PAGES, shareLink, useMallRemote, usePromoter } from '../../kit'

/** The group that the page's link names: that of the viewer's own order, or one that somebody shared. */
export function useGroup() {
  const page = usePage()
  const {
    orderNo,
    gt = '',
    pt = '',
    rd = '',
    sd,
  } = page.query.scene ? readScene(page.query.scene) : page.query
  const source = useMallRemote(() => (orderNo ? getGroupOfOrder(orderNo) : getSharedGroup(gt, pt, rd)), {
    immediate: false,
  })
  const record = computed(() => source.data?.recordForShare)
  const goods = computed((): GroupBuyGoods | undefined => {
    if (!record.value) return undefined
    const { name, image, price } = source.data?.productDetailResponse?.productInfo ?? {}
    return {
      ...record.value,
      buyCount: record.value.buyingCountNum,
      productName: name,
      imageUrl: image,
      price,
    }
  })
  const link = computed(() => {
    const { groupActivityId, productId, groupRecordId } = record.value ?? {}
    return {
      href: shareLink(page.path, { gt: groupActivityId, pt: productId, rd: groupRecordId }),
      title: goods.value?.productName ?? '',
      imageUrl: goods.value?.imageUrl,
    }
  })

  async function load() {
    const result = await source.reload()
    if (!result || result.isOk) return
    showToast(result.msg)
    page.after(500, () => page.isTop.value && switchTab(MALL_PAGES.home))
  }

  usePromoter({ sd, checksToken: true })
  void load()
  const mayInvite = computed(() => !!orderNo || Number(record.value?.canBuyFlag) === 1)
  return reactive({ source, record, goods, link, mayInvite, sharer: sd })
}
