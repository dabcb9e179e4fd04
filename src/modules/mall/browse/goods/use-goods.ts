import { computed, reactive, ref, shallowRef, triggerRef } from 'vue'
import { SaleStatus } from '@/common/mall-codes'
import { inBackground } from '@/network/http/in-background'
import { bindServiceUid, getUserIntegral } from '@/network/http/mall-api/account'
import {
  cancelCollectProduct,
  collectProduct,
  getProductDetail,
  type ProductDetail,
} from '@/network/http/mall-api/goods'
import { useAction } from '@/page-kit'
import { onPageShow, showToast, switchTab, usePage } from '@/runtime'
import { useMallStore } from '@/store/mall'
import { useCartCount } from '../../purchase/cart/use-cart-count'
import {
  goBack,
  MALL_PAGES,
  ProductMarketingTypeEnum,
  ProductTypeEnum,
  requireLogin,
  sendToggle,
  shareLink,
  useMallRemote,
} from '../../kit'
import { groupDefault, shopDefault } from '../../kit/sku/sku-rules'
import { useSkuChoice } from '../../kit/sku/use-sku-choice'
import { flashSaleAt, readGoodsLink } from './goods-rules'

const NO_ANSWER = 404

/** The goods that the page's link names, and the customer's standing towards them. Both are read anew on every show. */
export function useGoods() {
  const page = usePage()
  const mall = useMallStore()
  const link = readGoodsLink(page.query)
  const { id, marketingType, groupActivityId } = link
  const isGroup = marketingType === ProductMarketingTypeEnum.Groupbuying
  const isFlashSale = marketingType === ProductMarketingTypeEnum.Seckill

  const detail = shallowRef<ProductDetail>()
  const choice = useSkuChoice(isGroup ? groupDefault : shopDefault)
  const isChoosing = ref(false)
  const isCollected = ref(false)
  const points = useMallRemote(getUserIntegral, { immediate: false })
  const cart = useCartCount()

  const readGoods = () => getProductDetail({ id, marketingType, type: 0, groupActivityId })
  const source = useMallRemote(readGoods, {
    immediate: false,
    onData(loaded) {
      if (!loaded.productInfo) return
      detail.value = loaded
      isCollected.value = !!loaded.userCollect
      // Nothing changes in the open sheet, where the customer may be about to confirm.
      choice.load(loaded, isChoosing.value ? 'any' : 'unlessSoldOut')
    },
  })

  async function loadGoods() {
    const result = await source.reload()
    if (!result || result.data?.productInfo || !page.isTop.value) return
    // Whoever comes back keeps the goods that he has seen.
    if (!result.isOk && detail.value) return
    showToast(result.code === NO_ANSWER ? '请求失败' : '商品已下架')
    await page.sleep(800)
    if (page.isTop.value) await goBack()
  }

  async function loadCustomer() {
    const isKnown = await mall.GetTokenIsExist().catch(() => false)
    if (isKnown) await Promise.all([points.reload(), cart.reload(), mall.bindSpreadUser()])
  }

  if (link.promoter) mall.globalData.spread = link.promoter
  const { sd: serviceUid } = page.query
  if (serviceUid && mall.isLogin) inBackground(() => bindServiceUid({ serviceUid })).catch(() => {})

  if (id) {
    onPageShow(() => {
      // The payment's scene follows the goods that were last in front.
      mall.productType = marketingType ? String(marketingType) : 'normal'
      return Promise.all([loadGoods(), loadCustomer()])
    })
  } else {
    showToast('缺少参数无法查看商品')
    page.after(1500, () => page.isTop.value && switchTab(MALL_PAGES.home))
  }

  /** Reviews and the collection belong to the ordinary goods behind a promotion. */
  const masterId = computed(() => detail.value?.masterProductId || detail.value?.productInfo.id || id)

  const toggleCollected = useAction(async () => {
    if (!requireLogin()) return
    const collecting = !isCollected.value
    const isFlipped = await sendToggle(
      `goods ${masterId.value}`,
      () => (collecting ? collectProduct(masterId.value) : cancelCollectProduct({ ids: masterId.value })),
      async () => !!(await readGoods()).data?.userCollect === collecting,
    )
    if (!isFlipped) return
    isCollected.value = collecting
    showToast(collecting ? '收藏成功' : '取消收藏')
  })

  return reactive({
    link,
    source,
    detail,
    masterId,
    choice,
    isChoosing,
    isGroup,
    isFlashSale,
    isPoints: computed(() => detail.value?.productInfo.type === ProductTypeEnum.Integral),
    isCollected,
    toggleCollected,
    cart,
    /** A guest has none. Those of a customer may not be known. */
    points: computed(() => points.data?.integral ?? (mall.isLogin ? undefined : 0)),
    href: computed(() =>
      shareLink(MALL_PAGES.goodsDetails, { id, sd: mall.uid, mt: marketingType, gd: groupActivityId }),
    ),
    sale: computed(() => {
      const [{ sale }, hours] = [link, detail.value]
      // What the link says of a sale ends with the time that it names.
      if (sale && !(sale.time > 0 && sale.time * 1000 <= Date.now())) return sale
      return isFlashSale && hours ? flashSaleAt(Date.now(), hours) : { status: SaleStatus.Ended, time: 0 }
    }),
    /** Its hours are known, so a sale begins also while the mall is slow to answer. */
    turnSale() {
      triggerRef(detail)
      void source.reload()
    },
  })
}

export type Goods = ReturnType<typeof useGoods>
