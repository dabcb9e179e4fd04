import { computed, ref, watch } from 'vue'
import { getShopDiyPage } from '@/network/http/mall-api/pages'
import { showToast, usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { useDesign } from '../blocks'
import { goBack, usePromoter, useShop } from '../kit'
import { ShopTab } from './shop-tabs'

/** The mall has no code for a closed shop, only this text. */
const SWITCHED_OFF = '商户开关未开启'

// prettier-ignore
const SHOP_HOME_BLOCKS = [
  'homeComb', 'headerSerch', 'homeStore', 'menus', 'seckill', 'homeCoupon', 'pictureCube', 'homeHotspot', 'swiperBg',
  'video', 'group', 'guide', 'richTextEditor', 'blankPage', 'titles', 'goodList', 'homeTab',
] as const

export function useShopHome() {
  const page = usePage()
  const link = page.query.scene ? useMallStore().globalData : page.query
  const merId = Number(link.merId) || 0
  const shop = useShop(merId, { immediate: false })
  const design = useDesign(0, { getPage: (id) => getShopDiyPage(merId, id), only: SHOP_HOME_BLOCKS })
  const tabActive = ref<number>(ShopTab.Home)
  const showsDesign = computed(() => tabActive.value === ShopTab.Home && !!merId && !!shop.source.data)

  async function loadShop() {
    const result = await shop.source.reload()
    if (!result || result.isOk) return
    if (result.msg !== SWITCHED_OFF) return showToast(result.msg)
    showToast((shop.source.message = '店铺已关闭'))
    page.after(800, () => page.isTop.value && goBack())
  }

  const diyId = Number(link.id) || 0
  watch(showsDesign, (shown) => shown && design.load(diyId))
  usePromoter()
  void loadShop()
  return { shop, design, tabActive, showsDesign }
}
