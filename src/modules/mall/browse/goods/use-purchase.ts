import { computed, reactive, ref, toRef, watch } from 'vue'
import { decimal } from '@/common/money'
import type { Id } from '@/common/values'
import { addToCart } from '@/network/http/mall-api/cart'
import type { PreOrderType } from '@/network/http/mall-api/checkout'
import { submit, useAction } from '@/page-kit'
import { isHeldBack, showToast } from '@/runtime'
import { goGoodsDetail, preOrder, ProductTypeEnum, requireLogin } from '../../kit'
import { groupLimit } from '../../kit/sku/sku-rules'
import { purchaseButtons, type PurchaseButton } from './purchase-buttons'
import type { Goods } from './use-goods'

/** The way from the bar's buttons through the SKU sheet to the cart or the order confirmation. */
export function usePurchase(goods: Goods) {
  const { link, choice } = goods
  const isOpen = toRef(goods, 'isChoosing')
  const isForCart = ref(false)
  /** The group to join; 0 starts a new one. */
  const groupRecordId = ref<Id>(link.groupRecordId)
  let isListedGroup = false

  // A group taken from the list holds for one opening of the sheet.
  watch(isOpen, (open) => !open && isListedGroup && (groupRecordId.value = 0))

  const limit = computed(() =>
    goods.isGroup ? groupLimit(goods.detail?.groupBuyActivityResponse, choice.shown) : undefined,
  )

  const buttons = computed(() => {
    const { type, systemFormId, isShow } = goods.detail?.productInfo ?? {}
    return purchaseButtons({
      marketingType: link.marketingType,
      productType: type,
      hasOrderForm: !!systemFormId,
      isOnShelf: !!isShow,
      stock: choice.shown.stock,
      groupStock: choice.shown.groupStock ?? 0,
      lacksPoints:
        goods.points !== undefined && decimal(choice.shown.redeemIntegral).gt(decimal(goods.points)),
      saleStatus: goods.sale.status,
      buyLimitCount: goods.detail?.groupBuyActivityResponse?.buyLimitCount,
      isJoiningGroup: !!groupRecordId.value,
    })
  })

  function press({ action }: PurchaseButton) {
    if (action === 'ordinary') {
      void goGoodsDetail(goods.isGroup ? (goods.detail?.productInfo.id ?? link.id) : goods.masterId)
    } else if (requireLogin()) {
      isForCart.value = action === 'cart'
      isOpen.value = true
    }
  }

  function joinGroup(recordId: Id) {
    if (!requireLogin()) return
    groupRecordId.value = recordId
    isListedGroup = isOpen.value = true
  }

  function chooseSku() {
    choice.quantity = 1
    isOpen.value = true
  }

  function preOrderType(): PreOrderType {
    if (goods.isGroup || goods.isFlashSale) return goods.isGroup ? 'group' : 'seckill'
    return goods.detail?.productInfo.type === ProductTypeEnum.Video ? 'video' : 'buyNow'
  }

  function buy(skuId: Id) {
    const line = {
      attrValueId: Number(skuId),
      productId: Number(link.id),
      productNum: choice.quantity,
      groupBuyActivityId: Number(link.groupActivityId) || null,
      groupBuyRecordId: groupRecordId.value,
    }
    return preOrder(preOrderType(), [line], goods.source.reload)
  }

  async function putInCart(skuId: Id) {
    const line = { productId: Number(link.id), cartNum: choice.quantity, productAttrUnique: skuId }
    const deed = { what: '加入购物车', to: skuId, checkIn: '购物车' }
    if (!(await submit(() => addToCart(line), '加载中', deed))) return
    showToast('添加购物车成功')
    void goods.cart.reload()
  }

  const confirm = useAction(async () => {
    if (!requireLogin() || isHeldBack()) return
    isOpen.value = false
    if (choice.quantity > (limit.value ?? Infinity)) return showToast('超出限购数量')
    if (choice.objection || !choice.sku) return showToast(choice.objection)
    await (isForCart.value ? putInCart : buy)(choice.sku.id)
  })

  return reactive({ buttons, limit, isForCart, press, joinGroup, chooseSku, confirm })
}
